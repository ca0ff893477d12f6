/*
 * Gathers handles to templates and sprites into three assets, so that a feature can hold one
 * catalog and pick what it needs by member. The catalogs have no logic and no link to each other:
 * their fields are public data, and a static Describe in each takes the record for that class. The
 * entries are handles, save for one effect kept as an address string and one colour.
 */
#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Core/Curve.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Fwd.h"
#include "Engine/Tweens/Ease.h"
#include "Framework/Assets/Fwd.h"

// Templates and pictures that many features share.
namespace Nimb::Framework {

// Effects that several features play.
class GlobalEffectAssetCatalog : public Asset {
public:
    Handle<SceneObject> FootprintCompleteWorldEffect;
    Handle<SceneObject> BlueprintSegmentLikeUIEffect;
    Handle<SceneObject> TourFootprintCompleteWorldEffect;
    Handle<SceneObject> TourBlueprintSegmentLikeWorldEffect;
    // The address of a template in the asset catalog.
    std::string CreatorExpGainEffect;

    static void Describe(Record<GlobalEffectAssetCatalog>& record);
};

// Small parts of the interface.
class GlobalEtcAssetCatalog : public Asset {
public:
    Handle<SceneObject> TopCurrencyList;
    Handle<Sprite> PlusButtonSpite;
    Handle<Sprite> MoveSpacePortButtonSpite;
    Handle<SceneObject> RequirementItemCell;
    Handle<SceneObject> PipoCell;
    Handle<SceneObject> SpendItemEffect;
    Handle<SceneObject> AcquireItemEffect;
    Handle<SceneObject> SpendSpecialBlockEffect;
    Handle<SceneObject> RectBlingEffect;
    Handle<Sprite> VisitButtonSprite;
    // Red, green, blue and alpha as fractions of one, so about 123, 160 and 72 of 255 at full
    // opacity. This value stands until something assigns another.
    Color PublishAttractionGainGreenEssenceNotiColor{0.482f, 0.627f, 0.282f, 1};
    Handle<SceneObject> CityRatingTopUIList;
    Handle<SceneObject> TopLeftThumb;

    static void Describe(Record<GlobalEtcAssetCatalog>& record);
};

// What floats over places of the world.
class PinCatalog : public Asset {
public:
    Handle<SceneObject> BlueprintBubble;
    Handle<SceneObject> VillagerTalkPin;
    Handle<SceneObject> UISimpleInteractionPin;
    Handle<SceneObject> FootprintBubble;
    Handle<SceneObject> LikeBubble;
    Handle<SceneObject> CleanRobotPin;
    Handle<SceneObject> SendSpecialBlockGiftAvailableBubble;

    static void Describe(Record<PinCatalog>& record);
};

}
