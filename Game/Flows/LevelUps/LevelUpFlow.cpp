/*
 * Carries a finished home upgrade from the server to the screen. The server is asked first, then
 * the local records change while the effect plays, then popups show what was unlocked, and at last
 * the camera moves to new land. Each step is awaited before the next, and an exception in one
 * skips those after it.
 */
#include "Game/Flows/LevelUps/LevelUpFlow.h"

#include <algorithm>

#include "Base/Records/VillageLayout.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Game/Flows/LevelUps/UILevelUpPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Flows/Unlocks/UnlockBuildingDetailPopupOpener.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Openers/Buildings.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

using Network::FinishWorkPlayerHomeLevelUpApiResult;

LevelUpRecords LevelUpRecords::From(Container& container) {
    return {container.Resolve<UserRecord>(),         container.Resolve<SegmentRecordSet>(),
            container.Resolve<VillageRecord>(),      container.Resolve<VillageLayout>(),
            container.Resolve<DisplayRecordValue>(), container.Resolve<PlayerHomeLevelTable>(),
            container.Resolve<SiteGroupTable>()};
}

Task<> LevelUpFlow::RunAsync() {
    // Starts anew only when there was no run or the last one is complete; otherwise the caller
    // shares the task that is under way.
    if (!_run || _run->IsCompleted()) _run = RunOnceAsync();
    return *_run;
}

Task<> LevelUpFlow::RunOnceAsync() {
    // Lives in the coroutine, so the scope ends with the run, also when a step throws.
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(*this);
    // Both levels are taken before the transaction is committed, and the later steps use these
    // copies.
    const Level current = _records.User.Level;
    const Level target = current.Next();
    const auto result = co_await FinishWorkAsync(target);
    co_await ChangeLevelAsync(target, result);
    co_await ShowUnlocksAsync(current, target);
    co_await ShowNewLandAsync(target);
}

Task<FinishWorkPlayerHomeLevelUpApiResult> LevelUpFlow::FinishWorkAsync(Level target) {
    const std::string& look = _records.HomeLevels[target].BuildingTemplate;
    const SegmentGuid home = _records.Segments.Home->Guid;
    using enum Network::IUserApi::HomeLook;
    // A level without a template of its own leaves the look of the home unchanged and sends an
    // empty structure. Otherwise the template is loaded and sent along.
    if (look.empty()) return _userApi.FinishWorkPlayerHomeLevelUpAsync(target, Unchanged, home, {});
    return _userApi.FinishWorkPlayerHomeLevelUpAsync(target, Updated, home, _structures.LoadBuildingTemplate(look));
}

Task<> LevelUpFlow::ChangeLevelAsync(Level target, FinishWorkPlayerHomeLevelUpApiResult result) {
    const auto isCommitted = std::make_shared<bool>(false);
    // Handed to the effect, which may call it at a fitting moment, and called once more below. The
    // flag is shared between all copies of the function, so the transaction is committed once at
    // most. The handle guards against a flow that is gone by then.
    const auto commit = [self = Handle(this), result, isCommitted] {
        if (!self || std::exchange(*isCommitted, true)) return;
        TransactorUtils::Commit(self->_transactor, result.Transaction.Uncommitted());
    };
    std::exception_ptr failure;
    try {
        co_await _featureUnlockService.UnlockFeaturesForLevel(target);
        co_await PlayEffectAsync(commit);
    } catch (...) {
        // The exception is held back so that the commit and the display update still happen.
        failure = std::current_exception();
    }
    // The server is at the new level in any case.
    commit();
    // The flow may have been destroyed during the awaits above, and then its members must not be
    // touched.
    if (IsAlive()) {
        _records.Display.SetLevel(target);
        _events.OnLevelChangeComplete(target);
        // The reward comes by mail.
        if (_mails) _mails->Refresh();
    }
    // The level has changed by now, but the caller skips the popups and the new land.
    if (failure) std::rethrow_exception(failure);
}

Task<> LevelUpFlow::PlayEffectAsync(std::function<void()> commit) {
    // Without a director there is no effect and the commit is left to ChangeLevelAsync.
    if (!_director) co_return;
    // Serves as an owner of its own for the inner scope, since the flow itself already owns the
    // outer one. Input is ignored just while the effect plays.
    const Object effect;
    const Subscription untouched = _interruptionLock.BeginFlowWithInputIgnoreScope(effect);
    co_await _director->LevelUpEffectAsync(std::move(commit));
}

Task<> LevelUpFlow::ShowUnlocksAsync(Level current, Level target) {
    const std::vector<UnlockInfoHolder> unlocks = _unlockChecker.GetUnlockInfos(current, target);
    co_await PopupViews::ShowAsync<UILevelUpPopupPresenter>(
        _popupOpener, "UILevelUpPopup",
        [=](UILevelUpPopupPresenter& popup) { popup.LoadContents(current, target, unlocks); });
    // New buildings are shown a second time in detail, after the level popup; the other kinds are
    // not.
    std::vector<UnlockBuildingDetailPopupOpener::Building> buildings;
    for (const UnlockInfoHolder& unlocked : unlocks) {
        if (const auto* building = std::get_if<NewBuildingUnlockInfoHolder>(&unlocked)) {
            buildings.emplace_back(building->Value, true);
        }
    }
    if (!buildings.empty()) co_await _unlockBuildingDetailPopupOpener.PromptAsync(std::move(buildings));
}

Task<> LevelUpFlow::ShowNewLandAsync(Level target) {
    const std::vector<Level>& levels = _records.SiteGroups[_records.Village.LayoutName()].UnlockLevels;
    const auto opened = std::ranges::find(levels, target);
    if (opened == levels.end()) co_return;
    // The position of the level in the list is the index of the land. With unlock levels 3, 5 and
    // 8, reaching 5 opens the land with index 1.
    const SiteGroupLayout& land = _records.Layout[SiteGroupIndex(static_cast<int>(opened - levels.begin()))];
    co_await Delay(0.1);
    // The center of the land is relative to the corner of the village, so the two are added.
    co_await _camera.TweenAsync(_records.Village.ChunkMin().ToMeter() + land.Center().ToScalar(), 0.6f);
}

}
