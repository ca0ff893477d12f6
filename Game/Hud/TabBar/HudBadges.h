/*
 * Declares what decides about the dots on the tab bar and what shows them. CollectionRewardChecker
 * answers whether a reward waits, and the presenter of the collections takes it in beside the
 * sources for what is new. For the master level the work is split in two: the flag holds the
 * record and the level table and can be refreshed, while its presenter owns the dot in the scene
 * and refreshes on every enable. Both keep subscriptions that must be disposed of at their end.
 */
#pragma once

#include "Base/Types/FeatureType.h"
#include "Data/Preferences/NewMarks.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Game/Hud/Fwd.h"
#include "Game/Rules/Collections/CollectingBookChecker.h"
#include "Model/Transactions/Fwd.h"

// Dots that say that something waits behind a button.
namespace Nimb::Game {

// Whether the collections have a reward to take.
class CollectionRewardChecker : public Object {
public:
    CollectionRewardChecker(Optional<CollectingBookChecker> blocks, Optional<CollectingBookTable> books,
                            Optional<IPipoCollectionBookService> pipos, Optional<Framework::IFeatureLock> locks)
        : _blocks(blocks), _books(books), _pipos(pipos), _locks(locks) {}

    bool HasReward() const;

private:
    bool HasBlockReward() const;

    // What the constructor is given is optional, so each of these has to be tested before use.
    Optional<CollectingBookChecker> _blocks;
    Optional<CollectingBookTable> _books;
    Optional<IPipoCollectionBookService> _pipos;
    Optional<Framework::IFeatureLock> _locks;
};

// Over the way to the collections. Green stands for a reward, and comes before what is only new.
class GlobalTabBarCollectingBookNewFlagPresenter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<GlobalTabBarCollectingBookNewFlagPresenter>& record);

private:
    bool IsNew() const;

    Handle<SceneObject> _newBadge, _greenBadge;
    Optional<CollectionRewardChecker> _rewardChecker;
    Optional<CollectingBookChecker> _collectingBookChecker;
    Optional<PreferenceCollection> _preference;
    Optional<IPipoCollectionBookService> _pipoCollectionBookService;
    Optional<NewBadgeItemRegistry> _newBadgeItemRegistry;
    Optional<Framework::IFeatureLock> _featureLock;
};

// On while the player can take a reward of his master level.
class VeskMasterRewardGreenDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    // The record and the table are kept by reference and must outlive the flag. The notifier is
    // not kept as a member.
    VeskMasterRewardGreenDotFlag(const VeskMasterRewardRecord& record, const VeskMasterLevelTable& table,
                                 TransactionNotifier& notifier);

    void Refresh();
    void Dispose() override { _commands.Dispose(); }

private:
    bool CanReceive() const;

    const VeskMasterRewardRecord& _veskMasterRewardRecord;
    const VeskMasterLevelTable& _veskMasterLevelTable;
    Subscriptions _commands;
};

// OnEnable refreshes anew, so a dot that was hidden for a while does not come back with an old
// state. The subscriptions end in OnDestroy and not on disabling.
class VeskMasterRewardGreenDotFlagPresenter : public Component {
public:
    void OnAwake() override;
    void OnEnable() override { Refresh(); }
    void OnDestroy() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<VeskMasterRewardGreenDotFlagPresenter>& record);

private:
    void Refresh();

    Handle<SceneObject> _greenDotGo;
    Optional<VeskMasterRewardGreenDotFlag> _greenDotFlag;
    Optional<Framework::IFeatureLock> _featureLock;
    Subscriptions _changes;
};

}
