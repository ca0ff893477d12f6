/*
 * Turns the description of a guide's target into a layer, a position and a payload to point at.
 * ResolveAsync chooses by type: objects of the interface come from the registries and may have to
 * be waited for, while buildings and resource props are worked out at once from the village's
 * records and layout. WaitForPopupsAsync is a separate step that holds a guide back while a popup
 * covers its target. A target that does not exist ends in TouchGuideSkipException, a wrong game
 * mode in InvalidOperationException.
 */
#include "Features/Dialogues/Guides/TouchGuideTargetResolver.h"

#include <fmt/format.h>

#include <set>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Types/KeySets.h"
#include "Engine/Core/Text.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Popups/PopupContainer.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

Vector3 ToFloats(const Vector3Int& offset) {
    return {static_cast<float>(offset.x), static_cast<float>(offset.y), static_cast<float>(offset.z)};
}

// The offset is taken in the object's own space, so its rotation and scale apply to it. The
// position is that of this moment; the handle and the plain offset go along with it.
TouchGuideTarget CreateUITarget(SceneObject& target, const TouchGuideInfo& info) {
    const bool isPin = info.Target.Type == TouchGuideTargetType::CanvasPinSceneObject ||
                       info.Target.Type == TouchGuideTargetType::CanvasPinResolver;
    const Vector3 offset = ToFloats(info.TargetOffset);
    return {isPin ? TouchGuideTargetLayer::WorldUI : TouchGuideTargetLayer::UI,
            target.GetTransform().TransformPoint(offset), offset, Handle(target),
            info.Target.Type == TouchGuideTargetType::CanvasPinSceneObject};
}

// Enough for comparing, so no root is taken: differences of 3 and 4 give 25. The sum fits an int
// while both differences stay within 32767.
int SquaredDistance(const CMeter2& a, const CMeter2& b) {
    const int x = a.X.GetValue() - b.X.GetValue(), z = a.Z.GetValue() - b.Z.GetValue();
    return x * x + z * z;
}

}

Task<> TouchGuideTargetResolver::WaitForPopupsAsync(TouchGuideTargetInfo target, std::function<bool()> isNeeded) {
    // Where the player is does not matter here: with no popup in the way there is no wait at all.
    if (!IsBehindPopup(target)) co_return;
    // The player may go elsewhere from there, and must not be held until he comes back.
    co_await WaitUntil([&] { return (!IsBehindPopup(target) && IsNear(target)) || (isNeeded && !isNeeded()); });
}

// Buildings and props need the village to be the current mode, and a SceneObjectId needs its
// object to be active. The remaining types have no such condition.
bool TouchGuideTargetResolver::IsNear(const TouchGuideTargetInfo& target) const {
    switch (target.Type) {
        using enum TouchGuideTargetType;
        case SceneObjectId: return FindActive(target.Id) != nullptr;
        case MyTownBuildingKey:
        case ResourceProp: return _currentGameMode.CurrentGameModeKey() == GameModeKeys::MyVillage;
        default: return true;
    }
}

// Only the last popup of the list counts as the front one, so an object inside a lower popup is
// behind it too.
bool TouchGuideTargetResolver::IsBehindPopup(const TouchGuideTargetInfo& target) const {
    auto popups = Framework::PopupStackUtils::GetAllPopupForActiveInHierarchy(_popupStack);
    // A popup that has been asked to leave no longer covers anything, which spares the guide its
    // closing animation.
    std::erase_if(popups, [](const RectTransform* popup) {
        return popup->GetComponent<Framework::PopupContainer>()->Exit().IsExitRequested();
    });
    if (popups.empty()) return false;
    const SceneObject* object = _sceneObjectRegistry.TryGet(target.Id);
    // An id without a registered object, such as that of a building, counts as covered by whatever
    // popup is open.
    return !object || !object->GetTransform().IsChildOf(*popups.back());
}

// This is no coroutine itself. The cases that are answered at once throw straight from the call,
// before there is a task, so a caller has to expect exceptions there as well as from awaiting.
Task<TouchGuideTarget> TouchGuideTargetResolver::ResolveAsync(TouchGuideInfo info, CancellationToken token) {
    switch (info.Target.Type) {
        using enum TouchGuideTargetType;
        case SceneObjectId: return WaitForObjectAsync(std::move(info), std::move(token));
        case SceneObjectIdIfExist: {
            SceneObject* found = FindActive(info.Target.Id);
            if (!found) throw TouchGuideSkipException(info.Target.Id);
            return Task<TouchGuideTarget>::FromResult(CreateUITarget(*found, info));
        }
        case SceneObjectResolver:
        case CanvasPinSceneObject:
        case CanvasPinResolver: return ResolveObjectAsync(std::move(info), std::move(token));
        case MyTownBuildingKey: {
            RequireMyVillage(info, "MyTownBuildingKey 를 띄울 수 없는 게임모드입니다");
            const std::shared_ptr<SegmentRecord> building = FindBuilding(info.Target.Id);
            TouchGuideTarget target = CreateWorldTarget(building->LocalCenter(), info);
            // CreateWorldTarget leaves an empty handle as the payload, so each case of the world
            // has to put in its own.
            target.Payload = building;
            return Task<TouchGuideTarget>::FromResult(std::move(target));
        }
        case ResourceProp: {
            RequireMyVillage(info, "Prop을 띄울 수 없는 게임모드입니다");
            // An id that is no number becomes the key -1, and the target is skipped unless a site
            // carries that key.
            const SiteLayout& site =
                GetNearestCleanableResourceProp(ResourcePropKey(ParseInt(info.Target.Id).value_or(-1)));
            TouchGuideTarget target = CreateWorldTarget(site.Center(), info);
            target.Payload = site.Index;
            return Task<TouchGuideTarget>::FromResult(std::move(target));
        }
    }
    throw ArgumentOutOfRangeException("Target.Type");
}

SceneObject* TouchGuideTargetResolver::FindActive(const std::string& id) const {
    SceneObject* found = _sceneObjectRegistry.TryGet(id);
    return found && found->IsActiveInHierarchy() ? found : nullptr;
}

Task<TouchGuideTarget> TouchGuideTargetResolver::WaitForObjectAsync(TouchGuideInfo info, CancellationToken token) {
    // Each check asks the registry anew, so an object that is registered or activated later is
    // still found.
    co_await WaitUntil([&] { return FindActive(info.Target.Id); }, token);
    co_return CreateUITarget(*FindActive(info.Target.Id), info);
}

Task<TouchGuideTarget> TouchGuideTargetResolver::ResolveObjectAsync(TouchGuideInfo info, CancellationToken token) {
    const Handle<SceneObject> found = co_await _sceneObjectResolverRegistry.GetAsync(info.Target.Id, token);
    if (!found) throw TouchGuideSkipException(info.Target.Id);
    // A CanvasPinSceneObject is handed out even while it is inactive, and CreateUITarget marks it
    // as nearby. For the other two types the object has to be shown first.
    if (info.Target.Type != TouchGuideTargetType::CanvasPinSceneObject) {
        co_await WaitUntil([=] { return !found || found->IsActiveInHierarchy(); }, token);
    }
    co_return CreateUITarget(*found, info);
}

// Having no game mode at all fails as well, and is then written as an empty key.
void TouchGuideTargetResolver::RequireMyVillage(const TouchGuideInfo& info, std::string_view message) const {
    const std::optional<GameModeKey> mode = _currentGameMode.CurrentGameModeKey();
    if (mode == GameModeKeys::MyVillage) return;
    throw InvalidOperationException(
        fmt::format("{}: touchGuideKey={} gameModeKey={}", message, info.Key, mode ? mode->ToString() : ""));
}

// The place is counted from the village's cell, which the translator needs to find the point in
// the world. The offset is added in world units afterwards, not turned or scaled as in
// CreateUITarget.
TouchGuideTarget TouchGuideTargetResolver::CreateWorldTarget(const CMeter2& place, const TouchGuideInfo& info) const {
    const Vector3 offset = ToFloats(info.TargetOffset);
    const FMeter2 ground = _coordTranslator.ToFloating(_villageRecord.CellCoord(), place);
    return {TouchGuideTargetLayer::World, ground.ToUnit3F() + offset, offset, {}};
}

// For "b7_3" the key is "b7" and the ordinal 3: the third oldest building of the type that b7 has.
// For "b7" alone it is the first building with just that key. The first underscore splits the id,
// so a key must not contain one.
std::shared_ptr<SegmentRecord> TouchGuideTargetResolver::FindBuilding(const std::string& id) const {
    const std::size_t separator = id.find('_');
    const BuildingKey key(id.substr(0, separator));
    if (separator == std::string::npos) {
        if (auto first = _villageRecord.SegmentRecordSet.TryGetFirst(key)) return first;
        throw TouchGuideSkipException(id);
    }
    SegmentList buildings = _villageRecord.SegmentRecordSet[BuildingKeyUtils::GetBuildingType(key)];
    // Text that is no number, as in "b7_x", gives 0 and is turned down by the range check.
    const int ordinal = ParseInt(id.substr(separator + 1)).value_or(0);
    // Ordinals count from 1: with two buildings 1 and 2 are valid, and 3 is skipped.
    if (ordinal < 1 || std::ssize(buildings) < ordinal) {
        throw TouchGuideSkipException(
            fmt::format("지어지지 않은 건물입니다. (현재 총 보유 :{} / 호출 : {}", buildings.size(), ordinal));
    }
    // Buildings completed at the same time keep the order they had, so an ordinal does not switch
    // between them.
    std::ranges::stable_sort(buildings, {}, [](const auto& building) { return building->RawConstructionCompleteTime; });
    return buildings[static_cast<std::size_t>(ordinal - 1)];
}

// Only sites that are not owned yet and lie in unlocked groups are considered. The result refers
// to the layout and not to a copy.
const SiteLayout& TouchGuideTargetResolver::GetNearestCleanableResourceProp(ResourcePropKey propKey) const {
    const auto& owned = _villageRecord.SiteCleanRecordSet.GetOwnedSites();
    const auto cleanable = VillageLayoutUtils::CollectNotOwnedSiteInUnlockedSiteGroups(
        _villageLayout, _villageRecord.SiteGroupUnlockRecord.Get(), std::vector(owned.begin(), owned.end()));
    // It may not stand yet.
    const std::shared_ptr<SegmentRecord>& building = _villageRecord.SegmentRecordSet.Home;
    // Without a home the distances are measured from a default CMeter2.
    const CMeter2 home = building ? building->LocalCenter() : CMeter2();
    const SiteLayout* nearest = nullptr;
    // Of those that are equally near, the first one.
    for (const VillageSiteIndex index : std::set(cleanable.begin(), cleanable.end())) {
        const SiteLayout& site = _villageLayout[index];
        if (site.PropKey != propKey) continue;
        // The set runs through the indexes in ascending order and the comparison is strict. Of
        // squared distances 25, 16 and 16 the second site wins, and the third does not replace it.
        if (!nearest || SquaredDistance(site.Center(), home) < SquaredDistance(nearest->Center(), home))
            nearest = &site;
    }
    if (!nearest) throw TouchGuideSkipException(propKey.ToString());
    return *nearest;
}

}
