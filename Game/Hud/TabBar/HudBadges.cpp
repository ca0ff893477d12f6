/*
 * Decides when the dots for the collection book and for Vesk master rewards are lit. For the book,
 * a green badge for waiting rewards takes precedence over the one for news, and both are worked
 * out when the presenter is enabled. For Vesk master, VeskMasterRewardGreenDotFlag recomputes its
 * value after transactions and its presenter redraws on each change. Feature locks can hold back
 * every dot, and a missing lock service counts as unlocked.
 */
#include "Game/Hud/TabBar/HudBadges.h"

#include <algorithm>

#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/Collections/CollectingBookTable.h"
#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<GlobalTabBarCollectingBookNewFlagPresenter> registeredCollectingBookNewFlagPresenter;
const RegisterComponent<VeskMasterRewardGreenDotFlagPresenter> registeredVeskMasterRewardGreenDotFlagPresenter;

bool IsUnlocked(const Optional<Framework::IFeatureLock>& locks, FeatureType feature) {
    return !locks || locks->IsUnlocked(feature);
}

}

// Stops at the first book with a reward. Without the block records or the table, or with an empty
// table, the answer is false.
bool CollectionRewardChecker::HasBlockReward() const {
    return _blocks && _books && std::ranges::any_of(*_books, [this](const CollectingBookInfo& book) {
               return _blocks->CanGetReward(book.Key);
           });
}

bool CollectionRewardChecker::HasReward() const {
    // This lock covers the whole green dot; the locks below each cover one collection. With blocks
    // locked and pipos open, a waiting block reward lights nothing, but a pipo reward does.
    if (!IsUnlocked(_locks, FeatureType::CollectionBookGreenDot)) return false;
    return (IsUnlocked(_locks, FeatureType::BlockCollection) && HasBlockReward()) ||
           (IsUnlocked(_locks, FeatureType::PipoCollection) && _pipos && _pipos->CheckPanelGreenDot());
}

// Each of the three sources counts only if its own feature is unlocked, so news in a locked
// collection cannot light the badge. For blocks, either the stored preference or the checker is
// enough.
bool GlobalTabBarCollectingBookNewFlagPresenter::IsNew() const {
    const bool hasNewBlocks = (_preference && _preference->EnableCollectionBookBridgeBlockNewDot.GetOrDefault()) ||
                              (_collectingBookChecker && _collectingBookChecker->IsNewUpdate());
    const bool hasNewPipos = _pipoCollectionBookService && _pipoCollectionBookService->CheckPanelNewDot();
    const bool hasNewBadges = _newBadgeItemRegistry && _newBadgeItemRegistry->Any();
    return (hasNewBlocks && IsUnlocked(_featureLock, FeatureType::BlockCollection)) ||
           (hasNewPipos && IsUnlocked(_featureLock, FeatureType::PipoCollection)) ||
           (hasNewBadges && IsUnlocked(_featureLock, FeatureType::PinBadgeCollectionInventory));
}

void GlobalTabBarCollectingBookNewFlagPresenter::OnEnable() {
    const bool isGreen = _rewardChecker && _rewardChecker->HasReward();
    if (_greenBadge) _greenBadge->SetActive(isGreen);
    // At most one badge is lit. IsNew is not even asked when a reward is waiting.
    if (_newBadge) _newBadge->SetActive(!isGreen && IsNew());
}

void GlobalTabBarCollectingBookNewFlagPresenter::Describe(
    ComponentRecord<GlobalTabBarCollectingBookNewFlagPresenter>& record) {
    using Self = GlobalTabBarCollectingBookNewFlagPresenter;
    record.Fields<&Self::_newBadge, &Self::_greenBadge>();
    record.Injects<&Self::_rewardChecker, &Self::_collectingBookChecker, &Self::_preference,
                   &Self::_pipoCollectionBookService, &Self::_newBadgeItemRegistry, &Self::_featureLock>();
}

VeskMasterRewardGreenDotFlag::VeskMasterRewardGreenDotFlag(const VeskMasterRewardRecord& record,
                                                           const VeskMasterLevelTable& table,
                                                           TransactionNotifier& notifier)
    : _veskMasterRewardRecord(record), _veskMasterLevelTable(table) {
    // The two commands stand for the two values that CanReceive compares, the experience and the
    // index of the last reward taken, so either can turn the flag on or off.
    _commands += notifier.Subscribe<UpdateReceivedVeskMasterExpCommand>([this] { Refresh(); });
    _commands += notifier.Subscribe<UpdateReceivedVeskMasterLevelRewardIndexCommand>([this] { Refresh(); });
    // Sets the starting value directly, while later changes go through Refresh, which also
    // notifies.
    SetValue(CanReceive());
}

// Looks at the reward after the last one taken. With 3 taken and row 4 asking for 500, an
// experience of 499 gives false and 500 gives true. If the last index is 10 and 10 is taken, the
// first test fails and row 11, which would lie past the end, is not read.
bool VeskMasterRewardGreenDotFlag::CanReceive() const {
    const int achieved = _veskMasterRewardRecord.VeskMasterLevelRewardAchieveIndex;
    return achieved < _veskMasterLevelTable.GetLastRewardIndex() &&
           _veskMasterRewardRecord.VeskMasterAccumulatedExp >= _veskMasterLevelTable[achieved + 1].VeskMasterExp;
}

void VeskMasterRewardGreenDotFlag::Refresh() { SetValueAndNotify(CanReceive()); }

void VeskMasterRewardGreenDotFlagPresenter::OnAwake() {
    if (_greenDotFlag) _changes += _greenDotFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    // Unlocking does not change the flag, so a dot held back by the lock needs its own call to
    // appear. One call is enough, and none is asked for if the feature is already open.
    if (_featureLock && _featureLock->IsLocked(FeatureType::VeskMasterLevelGreenDot)) {
        _changes += _featureLock->SubscribeOneShot(FeatureType::VeskMasterLevelGreenDot, [this] { Refresh(); });
    }
}

// The dot needs both the unlocked feature and a raised flag; without a flag object it stays dark.
void VeskMasterRewardGreenDotFlagPresenter::Refresh() {
    const bool isUnlocked = !_featureLock || _featureLock->IsUnlocked(FeatureType::VeskMasterLevelGreenDot);
    if (_greenDotGo) _greenDotGo->SetActive(isUnlocked && _greenDotFlag && _greenDotFlag->Value());
}

void VeskMasterRewardGreenDotFlagPresenter::Describe(ComponentRecord<VeskMasterRewardGreenDotFlagPresenter>& record) {
    using Self = VeskMasterRewardGreenDotFlagPresenter;
    record.Fields<&Self::_greenDotGo>();
    record.Injects<&Self::_greenDotFlag, &Self::_featureLock>();
}

}
