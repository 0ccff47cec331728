export enum MailStatus {
  NEW = 1,
  READ = 2,
}
