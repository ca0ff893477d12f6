/*
 * Shows or hides one marker object by asking the registries whether something is still unseen. The
 * type decides the question: anything new at all, one block, or a block group with its members.
 * The answer is worked out afresh on enabling, on a new key, after a transaction and on the unlock
 * signal, and it is not kept between draws.
 */
#include "Features/Collections/Books/CollectingBookNewFlagPresenter.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void CollectingBookNewFlagPresenter::OnStart() {
    _changes += _transactionNotifier->Subscribe([this](const Model::Transaction&) { DrawNewFlag(); });
    _changes += _signalBus->Subscribe<Framework::UpdateBlockUnlockSignal>([this](const auto&) { DrawNewFlag(); });
}

void CollectingBookNewFlagPresenter::SetKey(int key) {
    _key = key;
    DrawNewFlag();
}

void CollectingBookNewFlagPresenter::DrawNewFlag() {
    // Cells of lists wake before they get their services.
    if (!_newBlockRegistry) return;
    // The tab has no key of its own, so it is answered before the key is tested.
    if (_type == Type::GlobalTab) return SetActive(_newBlockRegistry->Any());
    // Zero stands for no key and leaves the marker as it was, so a caller that sets zero has to
    // hide it as well.
    if (_key == 0) return;
    SetActive(_type == Type::Block ? _newBlockRegistry->Contains(BlockKey(_key)) : IsNewOnBlockGroup());
}

bool CollectingBookNewFlagPresenter::IsNewOnBlockGroup() const {
    const CollectingBookRichInfo& book = (*_collectingBookRichTable)[BlockGroupKey(_key)];
    const auto term = book.Info.UpdateLabelTerm.TryGetFromTo();
    const bool isUpdated =
        term && term->From < ClockUtils::Now(*_clock) && !_updateBlockGroupRegistry->Contains(book.Info.Key);
    // A group whose update was seen still counts as new while one of its member blocks is new.
    return isUpdated || std::ranges::any_of(book.GroupMemberInfos, [this](const auto& member) {
               return _newBlockRegistry->Contains(member.first);
           });
}

void CollectingBookNewFlagPresenter::Describe(ComponentRecord<CollectingBookNewFlagPresenter>& record) {
    using Self = CollectingBookNewFlagPresenter;
    record.Fields<&Self::_newGo, &Self::_type>();
    record.Injects<&Self::_newBlockRegistry, &Self::_updateBlockGroupRegistry, &Self::_collectingBookRichTable,
                   &Self::_clock, &Self::_signalBus, &Self::_transactionNotifier>();
}

namespace {
const RegisterComponent<CollectingBookNewFlagPresenter> registeredCollectingBookNewFlagPresenter;
}

}
