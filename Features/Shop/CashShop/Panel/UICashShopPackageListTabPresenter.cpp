/*
 * Keeps one card for each visible merchandise group of a tab, and has a variant for currencies
 * that spreads the cards over two roots. UpdateGroupCells compares the groups of the tab with the
 * cards in _cells, destroys what should no longer show, makes what is missing and puts the cards
 * in order. The variant changes the visibility rule and the parent, and leaves the rest to the
 * base.
 */
#include "Features/Shop/CashShop/Panel/UICashShopPackageListTabPresenter.h"

#include <algorithm>

#include "Base/Collections/Dictionaries.h"
#include "Base/Interface/ScrollViews.h"
#include "Base/Numbers/Vectors.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/Shop/CashShop/Cards/UICashShopPackageCellPresenter.h"
#include "Features/Shop/Offers/MerchandiseAvailabilityRepo.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICashShopPackageListTabPresenter> registeredUICashShopPackageListTabPresenter;
const RegisterComponent<UICashShopCurrencyTabPresenter> registeredUICashShopCurrencyTabPresenter;
}

bool UICashShopPackageListTabPresenter::ShouldShow(const MerchandiseAvailability& availability) const {
    return availability.ShouldShowGroupInList();
}

bool UICashShopPackageListTabPresenter::ShouldShow(MerchandiseGroupKey groupKey) const {
    // Looks up the group and passes it to the virtual overload, so a derived tab changes the rule
    // for both the tab and its cards.
    return ShouldShow(_availabilityRepo->GetGroupAvailability(groupKey));
}

bool UICashShopPackageListTabPresenter::ShouldShowTab() const {
    // A tab without groups gives false and so gets no button.
    return std::ranges::any_of(TabInfo().MerchandiseGroup, [this](const auto& group) { return ShouldShow(group); });
}

void UICashShopPackageListTabPresenter::UpdateGroupCells() {
    for (const MerchandiseGroupKey& group : TabInfo().MerchandiseGroup) {
        if (!ShouldShow(group)) {
            // Popping also removes the entry, so a group that comes back later gets a new card and
            // not a handle to a destroyed one.
            if (const auto over = TryPop(_cells, group)) Destroy(&(*over)->Owner());
            continue;
        }
        // A reference into the dictionary: a new group starts with an empty handle, and the card
        // assigned below is stored through it. Cards that exist already are not loaded again here.
        auto& cell = _cells[group];
        if (!cell) {
            const MerchandiseGroupInfo& info = (*_cashShopScriptRecord->MerchandiseGroupTable)[group];
            cell = Templates::Instantiate(*_cellTemplate, &ParentOf(info), *_diContainer)
                       .GetComponent<UICashShopPackageCellPresenter>();
            cell->LoadContents(info);
        }
        // Moving each card to the end in turn leaves them in the order of the tab's groups. If A
        // and C exist and B is new, the moves A, B, C give A, B, C, though B was made last.
        cell->GetTransform().SetAsLastSibling();
    }
}

void UICashShopPackageListTabPresenter::ResetScrollPosition(MerchandiseGroupKey groupKeyToFocus) {
    // A group without a card, such as the default key, falls through to the beginning, where the
    // horizontal position becomes 0 and the vertical one stays.
    if (const auto* cell = _cells.Find(groupKeyToFocus)) return MoveToItem(*_scrollRect, (*cell)->Owner());
    _scrollRect->SetNormalizedPosition(WithX(_scrollRect->NormalizedPosition(), 0));
}

void UICashShopPackageListTabPresenter::Describe(ComponentRecord<UICashShopPackageListTabPresenter>& record) {
    using Self = UICashShopPackageListTabPresenter;
    record.Fields<&Self::_scrollRect, &Self::_cellTemplate>();
    record.Injects<&Self::_diContainer, &Self::_cashShopScriptRecord, &Self::_availabilityRepo>();
}

bool UICashShopCurrencyTabPresenter::ShouldShow(const MerchandiseAvailability& availability) const {
    return availability.IsAvailable();
}

Transform& UICashShopCurrencyTabPresenter::ParentOf(const MerchandiseGroupInfo& group) const {
    // The first package decides for the whole group, so a group needs at least one, and packages
    // of both types in one group would share a root.
    const PackageType type = (*_cashShopScriptRecord->MerchandisePackageTable)[group.PackageKey.front()].PackageType;
    switch (type) {
        case PackageType::Currency: return *_currencyContentRoot;
        case PackageType::Advertisement: return *_advertisementContentRoot;
        // A group of another type must not be listed in this tab, or updating its cards throws.
        default: ThrowOutOfRange("PackageType", static_cast<int>(type));
    }
}

void UICashShopCurrencyTabPresenter::Describe(ComponentRecord<UICashShopCurrencyTabPresenter>& record) {
    using Self = UICashShopCurrencyTabPresenter;
    // The base's scroll rect and template are private to it, so the base is named here instead of
    // its fields.
    record.Extends<UICashShopPackageListTabPresenter>();
    record.Fields<&Self::_advertisementContentRoot, &Self::_currencyContentRoot>();
}

}
