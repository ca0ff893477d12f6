/*
 * Lists the fields of three asset catalogs for the record system. Each Describe hands the record a
 * name and a pointer to member for one field after another, and touches no field's value itself.
 * The constants at the top register the three types.
 */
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
// No code here uses these by name. They exist to be constructed, one for each type described
// below.
const RegisterSettings<GlobalEffectAssetCatalog> registeredGlobalEffectAssetCatalog;
const RegisterSettings<GlobalEtcAssetCatalog> registeredGlobalEtcAssetCatalog;
const RegisterSettings<PinCatalog> registeredPinCatalog;
}

// Name and member are tied together only by these lines. Renaming a member leaves its string as it
// was, and with it the name that the record knows.
void GlobalEffectAssetCatalog::Describe(Record<GlobalEffectAssetCatalog>& record) {
    using Self = GlobalEffectAssetCatalog;
    record.Field("FootprintCompleteWorldEffect", &Self::FootprintCompleteWorldEffect);
    record.Field("BlueprintSegmentLikeUIEffect", &Self::BlueprintSegmentLikeUIEffect);
    record.Field("TourFootprintCompleteWorldEffect", &Self::TourFootprintCompleteWorldEffect);
    record.Field("TourBlueprintSegmentLikeWorldEffect", &Self::TourBlueprintSegmentLikeWorldEffect);
    record.Field("CreatorExpGainEffect", &Self::CreatorExpGainEffect);
}

void GlobalEtcAssetCatalog::Describe(Record<GlobalEtcAssetCatalog>& record) {
    using Self = GlobalEtcAssetCatalog;
    record.Field("TopCurrencyList", &Self::TopCurrencyList);
    // The spelling is the same in string and member. Correcting the string would change the name
    // under which the record knows the field, so data that uses the name would have to change with
    // it.
    record.Field("PlusButtonSpite", &Self::PlusButtonSpite);
    record.Field("MoveSpacePortButtonSpite", &Self::MoveSpacePortButtonSpite);
    record.Field("RequirementItemCell", &Self::RequirementItemCell);
    record.Field("PipoCell", &Self::PipoCell);
    record.Field("SpendItemEffect", &Self::SpendItemEffect);
    record.Field("AcquireItemEffect", &Self::AcquireItemEffect);
    record.Field("SpendSpecialBlockEffect", &Self::SpendSpecialBlockEffect);
    record.Field("RectBlingEffect", &Self::RectBlingEffect);
    record.Field("VisitButtonSprite", &Self::VisitButtonSprite);
    // The pointer to member carries the field's type, so fields of different types can go through
    // the same kind of call.
    record.Field("PublishAttractionGainGreenEssenceNotiColor", &Self::PublishAttractionGainGreenEssenceNotiColor);
    record.Field("CityRatingTopUIList", &Self::CityRatingTopUIList);
    record.Field("TopLeftThumb", &Self::TopLeftThumb);
}

// A pin added to the class becomes known to the record only through a line of its own here.
void PinCatalog::Describe(Record<PinCatalog>& record) {
    using Self = PinCatalog;
    record.Field("BlueprintBubble", &Self::BlueprintBubble);
    record.Field("VillagerTalkPin", &Self::VillagerTalkPin);
    record.Field("UISimpleInteractionPin", &Self::UISimpleInteractionPin);
    record.Field("FootprintBubble", &Self::FootprintBubble);
    record.Field("LikeBubble", &Self::LikeBubble);
    record.Field("CleanRobotPin", &Self::CleanRobotPin);
    record.Field("SendSpecialBlockGiftAvailableBubble", &Self::SendSpecialBlockGiftAvailableBubble);
}

}
