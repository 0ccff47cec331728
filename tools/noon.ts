/** It is noon when the tests begin: none runs over midnight. */
const noon = new Date().setHours(12, 0, 0, 0) - performance.now();
Date.now = () => Math.floor(noon + performance.now());
