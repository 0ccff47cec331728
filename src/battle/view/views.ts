/** Every view enters itself into its slot: importing the file is all that it takes. */
import "./effects/ArcaneVortexItem.tsx";
import "./effects/Electirc.tsx";
import "./effects/ElectricWebItem.tsx";
import "./effects/Lighting.tsx";
import "./effects/LinearLaserItem.tsx";
import "./monsters/CritStrokeItem.tsx";
import "./monsters/DeadItem.tsx";
import "./monsters/DeadUnderItem.tsx";
import "./monsters/GoldDeadItem.tsx";
import "./monsters/MonsterAttackEffectItem.tsx";
import "./monsters/MonsterItem.tsx";
import "./monsters/MonsterLinearLaserItem.tsx";
import "./monsters/MonsterMissileItem.tsx";
import "./monsters/marks.tsx";
import "./numbers/MessageFloat.tsx";
import "./numbers/NumFloat.tsx";
import "./numbers/NumFloatPassive.tsx";
