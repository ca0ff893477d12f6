/*
 * Picks the first merchandise group of the tab that is available and keeps one card for it.
 * Construct() stores the repo that FindGroup() asks and listens to its group updates.
 * UpdateGroupCells() then builds a new card only when the chosen group differs from the one on
 * show.
 */
#include "Features/Shop/CashShop/Panel/UICashShopSpecialTabPresenter.h"

#include <algorithm>

#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/Shop/CashShop/Cards/UICashShopPackageCellPresenter.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopSpecialTabPresenter> registeredUICashShopSpecialTabPresenter;
}

void UICashShopSpecialTabPresenter::Construct(MerchandiseAvailabilityRepo& availabilities) {
    _availabilityRepo = &availabilities;
    _updates = availabilities.OnGroupUpdate.Subscribe([this](MerchandiseGroupKey group) {
        // Only an update of the group on show matters: if it is no longer available, FindGroup()
        // moves on to the next one. Nothing is rebuilt while the tab is inactive.
        if (group == _merchandiseGroupKey && Owner().IsActiveInHierarchy()) UpdateGroupCells();
    });
}

std::optional<MerchandiseGroupKey> UICashShopSpecialTabPresenter::FindGroup() const {
    const auto& groups = TabInfo().MerchandiseGroup;
    const auto group = std::ranges::find_if(groups, [this](const MerchandiseGroupKey& key) {
        return _availabilityRepo->GetGroupAvailability(key).IsAvailable();
    });
    return group == groups.end() ? std::nullopt : std::optional(*group);
}

void UICashShopSpecialTabPresenter::UpdateGroupCells() {
    const auto group = FindGroup();
    // With groups A and B and A on show, the call ends here as long as A is available. Once A is
    // not, FindGroup() gives B and the card is replaced.
    if (!group || *group == _merchandiseGroupKey) return;
    _merchandiseGroupKey = *group;
    // The old card has to go before its handle is overwritten, or it would stay under the card
    // root. The first time there is none.
    if (_packageCellPresenter) Destroy(&_packageCellPresenter->Owner());
    _packageCellPresenter = Templates::Instantiate(*_cellTemplate, _cardRoot.Get(), *_diContainer)
                                .GetComponent<UICashShopPackageCellPresenter>();
    _packageCellPresenter->LoadContents((*_cashShopScriptRecord->MerchandiseGroupTable)[*group]);
}

void UICashShopSpecialTabPresenter::Describe(ComponentRecord<UICashShopSpecialTabPresenter>& record) {
    using Self = UICashShopSpecialTabPresenter;
    record.Fields<&Self::_cardRoot, &Self::_cellTemplate>();
    record.Injects<&Self::_diContainer, &Self::_cashShopScriptRecord>();
    record.Construct(&Self::Construct);
}

}
