/*
 * Offers a way that leads the player to a villager with something to tell, by flying the camera to
 * him. The same search decides whether the way is open and where it goes.
 */
#include "Features/PipoControl/Residents/ResidentWays.h"

#include "Features/PipoControl/Residents/VillagerTalkDecorator.h"
#include "World/Camera/Tweens/CameraArmTweens.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Game {

namespace {

// From farther away his bubble is not seen.
constexpr float nearby = 120, flight = 0.6f;

}

std::vector<Way> ResidentWays::GetWays() {
    using enum PlayEventType;
    return {{{Home_TalkToStreetPipoCount, Event_TalkToStreetPipoCount_ClientCheckOnly},
             [this](const PlayCondition&) { return FindTalker().has_value(); },
             [this](const PlayCondition&) { return LookAtTalkerAsync(); },
             Way::Guide::Kind}};
}

std::optional<XZ> ResidentWays::FindTalker() const {
    // Inactive children are searched too, so the decorator is found even while it is switched off.
    return _villagePins->Owner().GetComponentInChildren<VillagerTalkDecorator>(Inactive::Included)->FindTalker();
}

Task<> ResidentWays::LookAtTalkerAsync() const {
    const std::optional<XZ> place = FindTalker();
    // The talker is looked for again, as he may be gone since the condition was checked. Then the
    // camera stays where it is.
    if (!place) return {};
    CameraChange change;
    change.SetRootPosition(*place);
    change.SetCameraDistance(nearby);
    return CameraArmTweenerUtils::TweenAsync(_camera.Get(), change, flight, CameraBlendingEaseType::EaseOutQuad);
}

}
