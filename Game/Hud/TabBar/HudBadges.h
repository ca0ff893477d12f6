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

// Over the way to the collections. Green stands for a reward, and comes before what is only new.
class GlobalTabBarCollectingBookNewFlagPresenter : public Component {
public:
    void OnEnable() override;
    static void Describe(ComponentRecord<GlobalTabBarCollectingBookNewFlagPresenter>& record);

private:
    bool CanReceiveBlockReward() const;
    bool IsGreen() const;
    bool IsNew() const;
    bool IsUnlocked(FeatureType feature) const;

    Handle<SceneObject> _newBadge, _greenBadge;
    Optional<CollectingBookChecker> _collectingBookChecker;
    Optional<CollectingBookTable> _collectingBookTable;
    Optional<PreferenceCollection> _preference;
    Optional<IPipoCollectionBookService> _pipoCollectionBookService;
    Optional<NewBadgeItemRegistry> _newBadgeItemRegistry;
    Optional<Framework::IFeatureLock> _featureLock;
};

// On while the player can take a reward of his master level.
class VeskMasterRewardGreenDotFlag : public Framework::RedDotFlag, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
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
