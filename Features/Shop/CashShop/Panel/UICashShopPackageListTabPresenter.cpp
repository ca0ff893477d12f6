#include "Features/Shop/CashShop/Panel/UICashShopPackageListTabPresenter.h"

#include <algorithm>

#include "Base/Collections/Dictionaries.h"
#include "Base/Interface/ScrollViews.h"
#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/Shop/CashShop/Cards/UICashShopPackageCellPresenter.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPackageListTabPresenter> registeredUICashShopPackageListTabPresenter;
}

bool UICashShopPackageListTabPresenter::ShouldShow(MerchandiseGroupKey groupKey) const {
    return _availabilityRepo->GetGroupAvailability(groupKey).ShouldShowGroupInList();
}

bool UICashShopPackageListTabPresenter::ShouldShowTab() const {
    return std::ranges::any_of(_tabInfo.MerchandiseGroup, [this](const auto& group) { return ShouldShow(group); });
}

void UICashShopPackageListTabPresenter::UpdateGroupCells() {
    for (const MerchandiseGroupKey& group : _tabInfo.MerchandiseGroup) {
        if (!ShouldShow(group)) {
            if (const auto over = TryPop(_cells, group)) Destroy(&(*over)->Owner());
            continue;
        }
        auto& cell = _cells[group];
        if (!cell) {
            cell = Templates::Instantiate(*_cellTemplate, _scrollRect->Content.Get(), *_diContainer)
                       .GetComponent<UICashShopPackageCellPresenter>();
            cell->LoadContents((*_cashShopScriptRecord->MerchandiseGroupTable)[group]);
        }
        cell->GetTransform().SetAsLastSibling();
    }
}

void UICashShopPackageListTabPresenter::ResetScrollPosition(MerchandiseGroupKey groupKeyToFocus) {
    if (const auto* cell = _cells.Find(groupKeyToFocus)) return MoveToItem(*_scrollRect, (*cell)->Owner());
    _scrollRect->SetNormalizedPosition(WithX(_scrollRect->NormalizedPosition(), 0));
}

void UICashShopPackageListTabPresenter::Describe(ComponentRecord<UICashShopPackageListTabPresenter>& record) {
    using Self = UICashShopPackageListTabPresenter;
    record.Field<&Self::_scrollRect>();
    record.Field<&Self::_cellTemplate>();
    record.Inject(&Self::_diContainer);
    record.Inject(&Self::_cashShopScriptRecord);
    record.Inject(&Self::_availabilityRepo);
}

}
