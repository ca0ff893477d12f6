/*
 * Declares what carries out the end of an edit. The two checkers and the two stores are only read,
 * and give the request for the server; the recovery service is used only when nothing was sent.
 * The object lives no longer than the mode, so code that awaits one of its tasks must not count on
 * it afterwards.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Saving/SavingServices.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {
struct IVillageManagementApi;
struct VillageEdit;
}

namespace Nimb::Game {

class CommonPopupOpener;
// Can be passed by value without its enumerators, because an enum class declared like this has int
// beneath it. Its definition has to keep to that.
enum class ContentsCustomDetailType;
struct IContentsCustomDetailTypeApplier;

class VillageEditResultApplier : public Object, public IVillageEditResultApplier {
public:
    using Interfaces = Types<IVillageEditResultApplier>;

    VillageEditResultApplier(Network::IVillageManagementApi& villageManagementApi, Model::Transactor& transactor,
                             const VillageRecord& village, const IVillageEditModifiedChecker& modifiedChecker,
                             const IRoadModifiedChecker& roadModifiedChecker, IVillageEditRecoveryService& recovery,
                             const VillageEditResultStore& results, const TileEditResultStore& tiles,
                             CommonPopupOpener& popups, IVillageRoamingStartService& roaming,
                             IContentsCustomDetailTypeApplier& log, Framework::InputIgnoreFlag& inputIgnoreFlag)
        : _villageManagementApi(villageManagementApi),
          _transactor(transactor),
          _village(village),
          _modifiedChecker(modifiedChecker),
          _roadModifiedChecker(roadModifiedChecker),
          _recovery(recovery),
          _results(results),
          _tiles(tiles),
          _popups(popups),
          _roaming(roaming),
          _log(log),
          _inputIgnoreFlag(inputIgnoreFlag) {}

    Task<> ApplyResultAsync() override;
    Task<bool> RevertChangesAsync() override;
    // Not a task, so that it can run while the mode is being taken down. After ApplyResultAsync
    // has sent something, it does nothing.
    void Discard() override;

private:
    Network::VillageEdit Summarize() const;
    // With the mode, this ends as well.
    Task<> GoHomeAsync(ContentsCustomDetailType outcome);

    Network::IVillageManagementApi& _villageManagementApi;
    Model::Transactor& _transactor;
    const VillageRecord& _village;
    const IVillageEditModifiedChecker& _modifiedChecker;
    const IRoadModifiedChecker& _roadModifiedChecker;
    IVillageEditRecoveryService& _recovery;
    // Filled by the editors while they work and read only when asked, so they have to write down
    // their changes before any call that sums up.
    const VillageEditResultStore& _results;
    const TileEditResultStore& _tiles;
    CommonPopupOpener& _popups;
    IVillageRoamingStartService& _roaming;
    IContentsCustomDetailTypeApplier& _log;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    // Set just before the request goes out and never taken back. It is what keeps Discard from
    // undoing a saved edit.
    bool _isSent = false;
};

}
