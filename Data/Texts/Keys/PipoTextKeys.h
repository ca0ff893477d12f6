#pragma once

#include "Data/Texts/TextKeys.h"

// Pipos, their looks and where they stand.
namespace Nimb::Data {

NIMB_TEXT_KEYS(PipoPlacementModeTextKeys, AlertEmptyMannequinManagement, AlertSelectPipo, AlreadyPlacedDesc,
               AlreadyPlacedHereDesc, AlreadyPlacedHereTitle, AlreadyPlacedSubdesc, AlreadyPlacedTitle,
               CancelSelectPoseDesc, CancelSelectPoseTitle, EmptyMannequinManagementButton, MannequinName,
               MannequinNotPlaced, MannequinNotPlacedDesc, PipoMannequinManagementButton, SelectPipoTitle,
               VisitSegmentDesc, VisitSegmentOK, VisitSegmentTitle);
NIMB_TEXT_KEYS(PipoCollectionTextKeys, CollectAllPipos);
NIMB_TEXT_KEYS(PipoGachaTextKeys, Expired, ExpiredDesc, ExpiredTitle, PerkPipoSeasonInfoText, Regular);
NIMB_TEXT_KEYS(PerkPipoTextKeys, AllCategoryName, CitizenEmptyTalentDesc, CitizenEmptyTalentName,
               FormatPerkCategoryProbabilityTitle);
NIMB_TEXT_KEYS(MypoTextKeys, AlertResetChangedCustomize, AlertSaveChangedCustomize);
NIMB_TEXT_KEYS(FashionPartTypeTextKeys, AccBreast, AccFace, AccWaist, Bottom, Coat, Eye, Eyebrow, Hair, Mouth, Top);

}
