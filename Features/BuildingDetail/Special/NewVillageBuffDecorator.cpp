/*
 * Puts a badge over special buildings that have a new buff, and leads the player through it after
 * a tap. Decorate and Undecorate frame each stay in the village: the first subscribes and puts up
 * the badges, the second ends the subscriptions, cancels a running presentation and takes the
 * badges back. A tap on the badge or on its building starts the same sequence of flight, popup and
 * detail panel.
 */
#include "Features/BuildingDetail/Special/NewVillageBuffDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Data/Preferences/NewMarks.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingDetail/Special/SpecialBuildingDetailPanel.h"
#include "Features/BuildingDetail/Special/UnlockNewBuffPopup.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Game/Hud/Widgets/ValueViews.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger newVillageBuffLogger("NewVillageBuffDecorator");
}

void NewVillageBuffDecorator::Decorate() {
    // Undecorate has cancelled and disposed the former source, so each decoration needs a fresh
    // one.
    _decoration = CancellationSource();
    // The pool is made at the first decoration and kept for later ones, as Undecorate only returns
    // its bubbles.
    if (!_bubbles) {
        const auto& original = *AssetCatalog::Instance().Load<SceneObject>("NewBuffBubble");
        _bubbles = std::make_unique<BuildingBubbles<UINewBuffBubble>>(
            SceneObjectPool(*_container, *original.GetComponent<UINewBuffBubble>()), GetTransform());
    }
    _pinGroups->Register(Owner(), PinGroupKey::SpecialBuildingNewBuffBubble);
    _subscriptions +=
        _notifier->Subscribe<ActivateVillageBuffCommand>([this](const ActivateVillageBuffCommand& command) {
            HandleOnActivateVillageBuff(command.BuildingVillageBuffKey);
        });
    _subscriptions += _villageBuffEventBus->OnOpenedNewVillageBuffPopup.Subscribe(
        [this](const BuildingKey& buildingKey) { HandleOnOpenedNewVillageBuffPopup(buildingKey); });
    for (const Segment& building : _segments->Specials()) {
        if (const auto buff = _newBuffs->TryGet(building->BuildingKey)) CreateBubble(building, buff->VillageBuffKey);
    }
}

// Needs an earlier Decorate, which creates the bubbles. Subscriptions end before the bubbles are
// returned, so that no event can put up another one afterwards.
void NewVillageBuffDecorator::Undecorate() {
    _pinGroups->Unregister(Owner());
    _subscriptions.Dispose();
    _decoration.CancelAndDispose();
    _flight.Dispose();
    _bubbles->ReturnAll();
}

void NewVillageBuffDecorator::CreateBubble(const Segment& building, VillageBuffKey buff) {
    // A building that is not running gets no badge, only a log entry. It is looked at again by the
    // next Decorate or when a buff of its kind is activated.
    if (!building->IsRunning()) {
        return newVillageBuffLogger.Info(
            this, building->Guid.ToString() +
                      " 건물이 활성화 상태가 아닌 건물에 대해 새로운 버프 버블을 생성하려고 했습니다. 무시합니다.");
    }
    const int step = (*_specialBuildingTable)[building->BuildingKey].GetVillageBuffStep(buff);
    // The flag is true only for the first step of the buff: step 1 gives true, step 2 gives false.
    _bubbles->Show(building).LoadContents(building, step == 1,
                                          [this](const Segment& tapped) { HandleOnClick(tapped); });
}

void NewVillageBuffDecorator::HandleOnActivateVillageBuff(const BuildingVillageBuffKey& key) {
    const Segment building = _segments->TryGetFirst(key.BuildingKey);
    // The check keeps a building from getting a second badge; one that is already up stays as it
    // is.
    if (building && !_bubbles->Find(building->Guid)) CreateBubble(building, key.VillageBuffKey);
}

void NewVillageBuffDecorator::HandleOnOpenedNewVillageBuffPopup(const BuildingKey& buildingKey) {
    if (const Segment building = _segments->TryGetFirst(buildingKey)) _bubbles->Return(building->Guid);
}

// A building counts as tapped only while its badge is up. Otherwise false is given back and the
// tap is not used here.
bool NewVillageBuffDecorator::HandleTap(const RaycastHit& hit) {
    const SegmentGuid building = RaycastResolver::ResolveSegmentGuid(hit);
    if (!_bubbles->Find(building)) return false;
    HandleOnClick(_segments->TryGet(building));
    return true;
}

void NewVillageBuffDecorator::HandleOnClick(const Segment& building) {
    _presentation.Run([this, building] { return PresentAsync(building); });
}

// Takes the pointer by value, so the record lives through all the waits, including the flight,
// which has only a reference.
Task<> NewVillageBuffDecorator::PresentAsync(Segment building) {
    // Taken before the first wait. Later, _decoration could already belong to a new stay, and its
    // token would not tell that this one was cancelled.
    const CancellationToken token = _decoration.Token();
    co_await IfAlive(*this, FlyToAsync(*building));
    // The component can outlive a decoration, so being alive is not enough: after each of these
    // waits, an ended decoration stops the sequence before it touches a badge or opens a panel.
    token.ThrowIfRequested();
    _bubbles->Return(building->Guid);
    co_await IfAlive(*this, _newBuffPopupOpener->PromptAsync(building->BuildingKey));
    token.ThrowIfRequested();
    co_await _detailPanelOpener->OpenAsync(building);
}

Task<> NewVillageBuffDecorator::FlyToAsync(const SegmentRecord& building) {
    constexpr float seconds = 0.6f;
    _flight = _interruptionLock->BeginFlowWithInputIgnoreScope(*this);
    // Lifts the block on input however the flight ends, also by an exception. It needs a name to
    // last until then, and it holds a handle because the component may be destroyed on the way.
    const Subscription landing([self = Handle(this)] {
        if (self) self->_flight.Dispose();
    });
    co_await _camera->TweenAsync(building.Center(), seconds);
}

void NewVillageBuffDecorator::Describe(ComponentRecord<NewVillageBuffDecorator>& record) {
    using Self = NewVillageBuffDecorator;
    record.Extends<SegmentTapTriggerBehaviourBase>();
    record
        .Injects<&Self::_container, &Self::_pinGroups, &Self::_segments, &Self::_newBuffs, &Self::_specialBuildingTable,
                 &Self::_notifier, &Self::_interruptionLock, &Self::_villageBuffEventBus, &Self::_camera,
                 &Self::_newBuffPopupOpener, &Self::_detailPanelOpener>();
}

}
