#pragma once

#include "Data/Texts/TextKeys.h"

// Pipos, their looks and where they stand.
namespace Nimb::Data {

NIMB_TEXT_KEYS(PipoPlacementMode, AlertEmptyMannequinManagement, AlertSelectPipo, AlreadyPlacedDesc,
               AlreadyPlacedHereDesc, AlreadyPlacedHereTitle, AlreadyPlacedSubdesc, AlreadyPlacedTitle,
               CancelSelectPoseDesc, CancelSelectPoseTitle, EmptyMannequinManagementButton, MannequinName,
               MannequinNotPlaced, MannequinNotPlacedDesc, PipoMannequinManagementButton, SelectPipoTitle,
               VisitSegmentDesc, VisitSegmentOK, VisitSegmentTitle);
NIMB_TEXT_KEYS(PipoCollection, CollectAllPipos);
NIMB_TEXT_KEYS(PipoGacha, Expired, ExpiredDesc, ExpiredTitle, PerkPipoSeasonInfoText, Regular);
NIMB_TEXT_KEYS(PerkPipo, AllCategoryName, CitizenEmptyTalentDesc, CitizenEmptyTalentName,
               FormatPerkCategoryProbabilityTitle);
NIMB_TEXT_KEYS(Mypo, AlertResetChangedCustomize, AlertSaveChangedCustomize);
NIMB_TEXT_KEYS(FashionPartType, AccBreast, AccFace, AccWaist, Bottom, Coat, Eye, Eyebrow, Hair, Mouth, Top);

}
