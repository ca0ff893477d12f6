/*
 * Brings residents onto the streets of the village, each under a pooled bubble that starts a
 * dialogue when clicked. Decorate prepares once and then populates, Undecorate clears the streets,
 * and a mannequin update does both in turn. Spawning is asynchronous and follows the cancellation
 * source of its own population, so clearing also stops what still waits. The dictionary keyed by
 * perk is shared by all of this: spawning adds entries, the late update moves their bubbles, and
 * talking takes the bubble out but leaves the villager.
 */
#include "Features/PipoControl/Residents/VillagerTalkDecorator.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/PinGroupKey.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Residents/UIVillagerTalkBubble.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Openers/Stories.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/StreetLife/Placed/PlacedPipoRepo.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"
#include "World/StreetLife/Villagers/VillagerFactory.h"

namespace Nimb::Game {

namespace {

constexpr const char* resolverKey = "VillagerTalkBubble";

// Tiles joined to nothing do not count, so a map that holds only such tiles has no roads, just
// like an empty one.
bool HasRoads(const VillageRecord& village) {
    return std::ranges::any_of(village.RoadTileMap,
                               [](const RoadTileModel& tile) { return !tile.Connection().IsDisconnected(); });
}

}

void VillagerTalkDecorator::Decorate() {
    // The pool also marks that Prepare has run. A second run would add the resolver and the
    // subscriptions twice when the village is decorated again.
    if (!_pool) Prepare();
    _pinGroups->Register(Owner(), PinGroupKey::PipoTalk);
    Populate();
}

void VillagerTalkDecorator::Prepare() {
    _pool.emplace(*_container, *_pins->VillagerTalkPin->GetComponent<UIVillagerTalkBubble>());
    _anonymous = EntityQuery(_world->Entities(), With<const AnonymousPipoComponent, const CellCoordShared>());
    _resolvers->Add(resolverKey, *this);
    _subscriptions += _placedPipoEvents->OnMannequinUpdate.Subscribe([this](const FCell2&) { HandleOnUpdate(); });
    _subscriptions +=
        _placedPipoEvents->OnFillPipoInShop.Subscribe([this](PerkKey perkKey) { RespawnIfExists(perkKey); });
}

void VillagerTalkDecorator::Undecorate() {
    Depopulate();
    _pinGroups->Unregister(Owner());
}

void VillagerTalkDecorator::Populate() {
    // Each population gets a new source. Tokens of the former one stay cancelled, so its late
    // spawns cannot mix with the new villagers.
    _decoration = CancellationSource();
    if (!HasRoads(*_village)) return;
    const int places = _villagerFactory->CalculateSpawnableRoadCount(_coords->ToFloating(_village->CellCoord()));
    // Rounded up, so a small share still gives somebody: 0.3 for each of 7 places is 2.1 and
    // becomes 3, unless the maximum is lower.
    const auto wanted = static_cast<int>(std::ceil(_settings->VillagerPerRoad * static_cast<float>(places)));
    SpawnAsync(std::min(_settings->MaxVillagerPerVillage, wanted));
}

void VillagerTalkDecorator::Depopulate() {
    // Cancelled first, so that no pending spawn adds to the streets afterwards. The loop takes the
    // first entry anew each time because Remove erases it.
    _decoration.CancelAndDispose();
    while (!_villagers.empty()) Remove(_villagers.begin()->first);
}

void VillagerTalkDecorator::HandleOnUpdate() {
    // The subscriptions outlast Undecorate. This keeps an update from populating a village that is
    // not decorated.
    if (_villagers.empty()) return;
    Depopulate();
    Populate();
}

void VillagerTalkDecorator::RespawnIfExists(PerkKey perkKey) {
    if (!_villagers.ContainsKey(perkKey)) return;
    // Removed before the spawn, because SpawnNextAsync passes over keys that are still in the
    // dictionary.
    Remove(perkKey);
    SpawnAsync(1);
}

Task<> VillagerTalkDecorator::SpawnAsync(int count) {
    // Taken once at the start, as a later Populate replaces the source while this run must still
    // follow the old one.
    const CancellationToken token = _decoration.Token();
    // Buildings choose first. Those of neighbours never know who stands there.
    const FCell2 cell = _coords->ToFloating(_village->CellCoord());
    co_await WaitUntil([this, cell] { return EntityQuery(_anonymous).FilterBy(CellCoordShared{cell}).IsEmpty(); },
                       token);
    // Ends early when the repository has nobody left or the factory finds no road, as further
    // tries would be in vain.
    while (count-- > 0 && co_await SpawnNextAsync(token)) {
    }
}

Task<bool> VillagerTalkDecorator::SpawnNextAsync(CancellationToken token) {
    const CellAddress home = _village->CellAddress();
    std::vector<PerkKey> next;
    // A journey to another island lets everybody be chosen again who walks about here.
    do next = _placedPipoRepo->TryPop(home, 1);
    while (!next.empty() && _villagers.ContainsKey(next.front()));
    if (next.empty()) co_return false;
    const PerkKey perkKey = next.front();
    // Made before the loading, so that a villager taken from the repository goes back if the load
    // fails or is cancelled. After a successful spawn his entry holds it.
    Subscription place([repo = Handle(_placedPipoRepo), home, perkKey] {
        if (repo) repo->ReturnVillager(home, perkKey);
    });
    const PipoAppearanceAsset appearance =
        co_await IfAlive(*this, _appearances->LoadAsync((*_fashions)[perkKey].GetAppearance(), PipoQuality::High));
    // The load may finish after the streets were cleared, and nobody may be added then.
    token.ThrowIfRequested();
    co_return Spawn(perkKey, appearance, Islands::Left, std::move(place));
}

Task<SceneObject*> VillagerTalkDecorator::ForceSpawn(PerkKey perkKey) {
    const PipoAppearanceAsset appearance =
        co_await IfAlive(*this, _appearances->LoadAsync((*_fashions)[perkKey].GetAppearance(), PipoQuality::High));
    // He was not taken from the repository, so there is no place to give back. A failed spawn
    // leaves no entry, and the lookup below throws.
    Spawn(perkKey, appearance, Islands::Taken, {});
    co_return _villagers.At(perkKey).Object.Get();
}

bool VillagerTalkDecorator::Spawn(PerkKey perkKey, const PipoAppearanceAsset& appearance, Islands islands,
                                  Subscription place) {
    try {
        const auto [model, object] =
            _villagerFactory->Create(_coords->ToFloating(_village->CellCoord()), perkKey, appearance, islands);
        UIVillagerTalkBubble& bubble = _pool->Borrow(&GetTransform());
        // Holds the key and not the entry, which may be gone by the time of the click. TalkAsync
        // looks it up again.
        bubble.OnClick = [this, perkKey] { TalkAsync(perkKey); };
        bubble.Owner().SetActive(true);
        PlaceBubble(_villagers.Add(perkKey, {model, object, bubble, std::move(place)}));
        return true;
    } catch (const VehicleRailNotFoundException&) {
        return false;
    }
}

void VillagerTalkDecorator::Remove(PerkKey perkKey) {
    const Villager& villager = _villagers.At(perkKey);
    if (villager.Bubble) _pool->Return(villager.Bubble);
    // He goes with the streets when the village does.
    if (villager.Object) _villagerFactory->Destroy(villager.Model, villager.Object.Get());
    // Comes last, because the reference above points into this very entry.
    _villagers.Remove(perkKey);
}

void VillagerTalkDecorator::PlaceBubble(const Villager& villager) {
    // Above the hair of those who stand on the ground.
    constexpr float height = 5;
    const Vector3 place = villager.Object->GetTransform().Position();
    // Only x and z follow him: at (12, 0.4, 7) his bubble stands at (12, 5, 7).
    villager.Bubble->GetTransform().SetPosition({place.x, height, place.z});
}

void VillagerTalkDecorator::OnLateUpdate() {
    for (auto& [perkKey, villager] : _villagers) {
        if (!villager.Bubble) continue;
        if (villager.Object) {
            PlaceBubble(villager);
        } else {
            // The object can vanish without Remove. Emptying the handle in the same step keeps
            // Remove from returning the bubble a second time.
            _pool->Return(std::exchange(villager.Bubble, {}));
        }
    }
}

Task<> VillagerTalkDecorator::TalkAsync(PerkKey perkKey) {
    Villager* villager = _villagers.Find(perkKey);
    // Taking the bubble out first makes a second click find nothing, and leaves its return to the
    // end of the fade alone.
    const Handle<UIVillagerTalkBubble> bubble = villager ? std::exchange(villager->Bubble, {}) : nullptr;
    if (!bubble) co_return;
    // Not awaited, so the dialogue begins during the fade. The callback does not use this
    // component, which may be gone by then.
    bubble->PlayHideTweenAsync().ContinueWith([pool = *_pool, bubble](const Task<>&) {
        if (bubble) pool.Return(bubble);
    });
    // Only a dialogue that was really played counts for the events below.
    if (!co_await IfAlive(*this, _dialogues->TryPlayRandomDialogueAsync(perkKey, {}))) co_return;
    _globalEventBus->InvokePlayEvent(PlayEventType::Event_TalkToStreetPipoCount_ClientCheckOnly);
    _globalEventBus->InvokePlayEvent(PlayEventType::Home_TalkToStreetPipoCount);
}

std::vector<UIVillagerTalkBubble*> VillagerTalkDecorator::Bubbles() const {
    std::vector<UIVillagerTalkBubble*> bubbles;
    for (const auto& [perkKey, villager] : _villagers) {
        if (villager.Bubble) bubbles.push_back(villager.Bubble.Get());
    }
    return bubbles;
}

int VillagerTalkDecorator::SpawnedBubblesCount() const { return Count(Bubbles()); }

std::optional<XZ> VillagerTalkDecorator::FindTalker() const {
    const auto found =
        std::ranges::find_if(_villagers, [](const auto& entry) { return entry.second.Bubble && entry.second.Object; });
    if (found == _villagers.end()) return std::nullopt;
    return XZ(found->second.Object->GetTransform().Position());
}

Task<SceneObject*> VillagerTalkDecorator::GetAsync(std::optional<std::string> argument) {
    const auto index = ParseInt(argument.value_or(""));
    if (!index || *index < 0) co_return nullptr;
    // Numbers begin at zero, so 2 waits until three bubbles are there.
    co_await IfAlive(*this, WaitUntil([this, index] { return SpawnedBubblesCount() > *index; }));
    co_return &Bubbles()[static_cast<std::size_t>(*index)]->Owner();
}

void VillagerTalkDecorator::OnDestroy() {
    _subscriptions.Dispose();
    // Without a pool Prepare never ran, and there is no resolver to take out.
    if (_pool) _resolvers->Remove(resolverKey, *this);
}

void VillagerTalkDecorator::Describe(ComponentRecord<VillagerTalkDecorator>& record) {
    using Self = VillagerTalkDecorator;
    record
        .Injects<&Self::_container, &Self::_village, &Self::_coords, &Self::_settings, &Self::_pins, &Self::_pinGroups,
                 &Self::_resolvers, &Self::_globalEventBus, &Self::_villagerFactory, &Self::_placedPipoRepo,
                 &Self::_placedPipoEvents, &Self::_fashions, &Self::_appearances, &Self::_world, &Self::_dialogues>();
}

}
