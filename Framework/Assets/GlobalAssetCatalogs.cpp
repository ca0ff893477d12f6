#include "Framework/Assets/GlobalAssetCatalogs.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Shader.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Framework {

namespace {
const RegisterSettings<GlobalEffectAssetCatalog> registeredGlobalEffectAssetCatalog;
const RegisterSettings<GlobalEtcAssetCatalog> registeredGlobalEtcAssetCatalog;
const RegisterSettings<PinCatalog> registeredPinCatalog;
}

void GlobalEffectAssetCatalog::Describe(Record<GlobalEffectAssetCatalog>& record) {
    record.Field("FootprintCompleteWorldEffect", &GlobalEffectAssetCatalog::FootprintCompleteWorldEffect);
    record.Field("BlueprintSegmentLikeUIEffect", &GlobalEffectAssetCatalog::BlueprintSegmentLikeUIEffect);
    record.Field("TourFootprintCompleteWorldEffect", &GlobalEffectAssetCatalog::TourFootprintCompleteWorldEffect);
    record.Field("TourBlueprintSegmentLikeWorldEffect", &GlobalEffectAssetCatalog::TourBlueprintSegmentLikeWorldEffect);
    record.Field("CreatorExpGainEffect", &GlobalEffectAssetCatalog::CreatorExpGainEffect);
}

void GlobalEtcAssetCatalog::Describe(Record<GlobalEtcAssetCatalog>& record) {
    record.Field("TopCurrencyList", &GlobalEtcAssetCatalog::TopCurrencyList);
    record.Field("PlusButtonSpite", &GlobalEtcAssetCatalog::PlusButtonSpite);
    record.Field("MoveSpacePortButtonSpite", &GlobalEtcAssetCatalog::MoveSpacePortButtonSpite);
    record.Field("RequirementItemCell", &GlobalEtcAssetCatalog::RequirementItemCell);
    record.Field("PipoCell", &GlobalEtcAssetCatalog::PipoCell);
    record.Field("SpendItemEffect", &GlobalEtcAssetCatalog::SpendItemEffect);
    record.Field("AcquireItemEffect", &GlobalEtcAssetCatalog::AcquireItemEffect);
    record.Field("SpendSpecialBlockEffect", &GlobalEtcAssetCatalog::SpendSpecialBlockEffect);
    record.Field("RectBlingEffect", &GlobalEtcAssetCatalog::RectBlingEffect);
    record.Field("VisitButtonSprite", &GlobalEtcAssetCatalog::VisitButtonSprite);
    record.Field("PublishAttractionGainGreenEssenceNotiColor",
                 &GlobalEtcAssetCatalog::PublishAttractionGainGreenEssenceNotiColor);
    record.Field("CityRatingTopUIList", &GlobalEtcAssetCatalog::CityRatingTopUIList);
    record.Field("TopLeftThumb", &GlobalEtcAssetCatalog::TopLeftThumb);
}

void PinCatalog::Describe(Record<PinCatalog>& record) {
    record.Field("BlueprintBubble", &PinCatalog::BlueprintBubble);
    record.Field("VillagerTalkPin", &PinCatalog::VillagerTalkPin);
    record.Field("UISimpleInteractionPin", &PinCatalog::UISimpleInteractionPin);
    record.Field("FootprintBubble", &PinCatalog::FootprintBubble);
    record.Field("LikeBubble", &PinCatalog::LikeBubble);
    record.Field("CleanRobotPin", &PinCatalog::CleanRobotPin);
    record.Field("SendSpecialBlockGiftAvailableBubble", &PinCatalog::SendSpecialBlockGiftAvailableBubble);
}

}
