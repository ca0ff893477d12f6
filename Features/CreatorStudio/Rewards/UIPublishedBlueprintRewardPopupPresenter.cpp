/*
 * Shows the received rewards as a list with one cell for each blueprint and kind. LoadContents
 * merges the entries, drops those without a blueprint, sets up the list and then starts loading
 * the structures. Cells made before these arrive show a loading state, and the refresh at the end
 * lets them pick up the structure. The list asks for cells by their index in _rewards, so that
 * vector must be settled before the list is initialized.
 */
#include "Features/CreatorStudio/Rewards/UIPublishedBlueprintRewardPopupPresenter.h"

#include <algorithm>
#include <map>

#include "Base/Interface/Texts.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintRewardCell> registeredUIPublishedBlueprintRewardCell;
const RegisterComponent<UIPublishedBlueprintRewardPopupPresenter> registeredUIPublishedBlueprintRewardPopupPresenter;
}

void UIPublishedBlueprintRewardCell::LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint,
                                                  const PublishedBlueprintReward& reward) {
    // Comes first because Blueprint() is read below, and the parameter is empty once it has been
    // moved.
    LoadContentsBase(std::move(blueprint));
    // The kind's number is the state's number, so the states must keep the order of the enum.
    _fsmController->SetStateWithoutTransition(static_cast<int>(reward.RewardType));
    SetText(_expText, reward.Exp.GetValue());
    SetText(_salesText, reward.TotalSalesCount());
    SetText(_creditText, reward.CreatorCredit.GetValue());
    // Only a lookup. The popup loads the structures for all its cells in one request.
    const auto structure = _structures->TryGetStructure(Blueprint()->Guid);
    structure ? SetPreviewImage(*structure) : void(LoadContentsAsLoading(*Blueprint()));
}

void UIPublishedBlueprintRewardCell::Describe(ComponentRecord<UIPublishedBlueprintRewardCell>& record) {
    using Self = UIPublishedBlueprintRewardCell;
    record.Extends<UIPublishedBlueprintCellPresenterBase>();
    record.Fields<&Self::_fsmController, &Self::_expText, &Self::_salesText, &Self::_creditText>();
    record.Injects<&Self::_structures>();
}

UIPublishedBlueprintRewardPopupPresenter::Rewards UIPublishedBlueprintRewardPopupPresenter::MergeByBlueprint(
    const Rewards& rewards) {
    // Grouping by blueprint puts its entries next to each other, and the inner map sorts them by
    // kind.
    Dictionary<BlueprintGuid, std::map<BlueprintRewardType, PublishedBlueprintReward>> byBlueprint;
    for (const PublishedBlueprintReward& reward : rewards) {
        // try_emplace leaves an entry that is already there untouched, so a repeat is merged into
        // it. Two sales entries and one grade-up of the same blueprint become two entries.
        const auto [kept, isNew] = byBlueprint[reward.BlueprintGuid].try_emplace(reward.RewardType, reward);
        if (!isNew) kept->second = PublishedBlueprintReward::Merge(kept->second, reward);
    }
    Rewards merged;
    for (const auto& [guid, byType] : byBlueprint) {
        for (const auto& [type, reward] : byType) {
            // Tested after merging, so the merged count decides. A count of 0 drops the entry even
            // if it has sales without reward.
            if (type != BlueprintRewardType::SellReward || reward.SalesCount != 0) merged.push_back(reward);
        }
    }
    return merged;
}

void UIPublishedBlueprintRewardPopupPresenter::LoadContents(const Rewards& rewards) {
    _rewards = MergeByBlueprint(rewards);
    // Those of blueprints that the player no longer has would have no cell.
    std::erase_if(_rewards, [this](const auto& reward) { return !_blueprints->TryGet(reward.BlueprintGuid); });
    _listView->Initialize(static_cast<int>(_rewards.size()),
                          [this](ListView&, int index) { return OnGetItemByIndex(index); });
    // Not awaited, so the list is there at once.
    LoadStructuresAsync();
}

Task<> UIPublishedBlueprintRewardPopupPresenter::LoadStructuresAsync() {
    std::vector<BlueprintGuid> guids;
    for (const PublishedBlueprintReward& reward : _rewards) guids.push_back(reward.BlueprintGuid);
    // unique removes only neighbours, which is enough because merging has put each blueprint's
    // entries together: A, A, B becomes A, B.
    guids.erase(std::unique(guids.begin(), guids.end()), guids.end());
    // The popup may be closed during the request, and then the list must not be touched.
    co_await IfAlive(*this, _structures->GetBlueprintAsync(std::move(guids)));
    _listView->RefreshAllShownItems();
}

ListViewItem* UIPublishedBlueprintRewardPopupPresenter::OnGetItemByIndex(int index) {
    // An index outside the list gives no item. The check also has to come before the cast, which
    // would turn a negative index into a huge one.
    if (index < 0 || index >= std::ssize(_rewards)) return nullptr;
    const PublishedBlueprintReward& reward = _rewards[static_cast<std::size_t>(index)];
    ListViewItem& item = _listView->NewListViewItem();
    // Must come before LoadContents, which uses the injected structures.
    item.InjectOnce(*_container);
    item.GetComponent<UIPublishedBlueprintRewardCell>()->LoadContents(_blueprints->TryGet(reward.BlueprintGuid),
                                                                      reward);
    return &item;
}

void UIPublishedBlueprintRewardPopupPresenter::Describe(
    ComponentRecord<UIPublishedBlueprintRewardPopupPresenter>& record) {
    using Self = UIPublishedBlueprintRewardPopupPresenter;
    record.Fields<&Self::_listView>();
    record.Injects<&Self::_container, &Self::_blueprints, &Self::_structures>();
}

}
