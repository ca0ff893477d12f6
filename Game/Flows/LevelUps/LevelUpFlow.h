/*
 * Declares the flow that raises the home by one level, and the bundle of records it works on.
 * RunAsync is the only way in; it keeps the task of the run in a member, and the private steps are
 * called from RunOnceAsync in the order in which they are declared, with PlayEffectAsync nested in
 * ChangeLevelAsync.
 */
#pragma once

#include <optional>

#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/VillageModes.h"
#include "Network/Player/UserApi.h"

namespace Nimb::Base {
class VillageLayout;
}

namespace Nimb::Game {

class EarthRestoreCenterUnlockChecker;
class ManagedFeatureUnlockService;
class RoamingModeCameraHandlerProvider;

// What the flow changes and reads of the player.
struct LevelUpRecords {
    const UserRecord& User;
    const SegmentRecordSet& Segments;
    const VillageRecord& Village;
    const VillageLayout& Layout;
    // Not const, because the flow sets the displayed level itself once the change is committed.
    DisplayRecordValue& Display;
    const PlayerHomeLevelTable& HomeLevels;
    const SiteGroupTable& SiteGroups;

    // Fills the members by position, so a change to their order must be made in both places.
    static LevelUpRecords From(Container& container);
};

// Ends the work on the home and celebrates its new level.
class LevelUpFlow : public Object, public ILevelUpFlow {
public:
    using Interfaces = Types<ILevelUpFlow>;

    // The container is used only to resolve the records and is not kept. The director and the
    // mails may be absent; the flow then skips the effect or the refresh of the mails.
    LevelUpFlow(Container& container, Framework::PopupOpener& popupOpener, Network::IUserApi& userApi,
                Transactor& transactor, StructureRepo& structures, const EarthRestoreCenterUnlockChecker& unlockChecker,
                GameEventBus& events, UnlockBuildingDetailPopupOpener& unlockBuildingDetailPopupOpener,
                InterruptionLock& interruptionLock, ManagedFeatureUnlockService& featureUnlockService,
                const RoamingModeCameraHandlerProvider& camera, Optional<IEarthRestoreCenterDirector> director,
                Optional<IUnreadMailStatusUpdater> mails)
        : _records(LevelUpRecords::From(container)),
          _popupOpener(popupOpener),
          _userApi(userApi),
          _transactor(transactor),
          _structures(structures),
          _unlockChecker(unlockChecker),
          _events(events),
          _unlockBuildingDetailPopupOpener(unlockBuildingDetailPopupOpener),
          _interruptionLock(interruptionLock),
          _featureUnlockService(featureUnlockService),
          _camera(camera),
          _director(director),
          _mails(mails) {}

    // Gives the run that is under way, if any: the server refuses a second one.
    Task<> RunAsync() override;

private:
    Task<> RunOnceAsync();
    // Asks the server and changes nothing locally, so a failure here leaves the records at the old
    // level.
    Task<Network::FinishWorkPlayerHomeLevelUpApiResult> FinishWorkAsync(Level target);
    // Commits the result even when the effect fails, and passes the failure on afterwards.
    Task<> ChangeLevelAsync(Level target, Network::FinishWorkPlayerHomeLevelUpApiResult result);
    // Takes the commit as a function so that the effect can choose when the new level appears.
    Task<> PlayEffectAsync(std::function<void()> commit);
    Task<> ShowUnlocksAsync(Level current, Level target);
    // Does nothing when the level opens no land.
    Task<> ShowNewLandAsync(Level target);

    // Holds references, so what was resolved must outlive the flow.
    const LevelUpRecords _records;
    Framework::PopupOpener& _popupOpener;
    Network::IUserApi& _userApi;
    Transactor& _transactor;
    StructureRepo& _structures;
    const EarthRestoreCenterUnlockChecker& _unlockChecker;
    GameEventBus& _events;
    UnlockBuildingDetailPopupOpener& _unlockBuildingDetailPopupOpener;
    InterruptionLock& _interruptionLock;
    ManagedFeatureUnlockService& _featureUnlockService;
    const RoamingModeCameraHandlerProvider& _camera;
    const Optional<IEarthRestoreCenterDirector> _director;
    const Optional<IUnreadMailStatusUpdater> _mails;
    // Empty until the first run. A completed task stays here until the next call replaces it.
    std::optional<Task<>> _run;
};

}
