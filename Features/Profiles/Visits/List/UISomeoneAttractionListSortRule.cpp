/*
 * Keeps the order picked in a dropdown and sorts attractions by it on request. A new value is
 * stored before OnRuleChanged is raised, so a listener that calls Sort at once already gets the
 * new order.
 */
#include "Features/Profiles/Visits/List/UISomeoneAttractionListSortRule.h"

#include <algorithm>

#include "Base/Types/Value.h"
#include "Framework/Looks/Selection/UIDropdown.h"

namespace Nimb::Game {

UISomeoneAttractionListSortRule::Attractions UISomeoneAttractionListSortRule::Sort(Attractions items, SortRule rule) {
    // Stable, so equal items keep the order they came in: areas 4, 9 and 9 become 9, 9 and 4, with
    // the two nines as before.
    const auto sortBy = [&](auto measure) { std::ranges::stable_sort(items, std::ranges::greater(), measure); };
    switch (rule) {
        case SortRule::Deselect:
            sortBy([](const auto& item) { return item.SegmentRecord->RawConstructionCompleteTime; });
            return items;
        case SortRule::SizeAscending:
            sortBy([](const auto& item) { return item.SegmentRecord->Size().Area(); });
            return items;
        case SortRule::BlockCountAscending:
            sortBy([](const auto& item) { return item.StructureModel().Count(); });
            return items;
    }
    ThrowOutOfRange("rule", static_cast<int>(rule));
}

void UISomeoneAttractionListSortRule::OnStart() {
    _dropdown->OnValueChanged.AddListener([this](int value) {
        // Option 0 becomes SizeAscending and 1 BlockCountAscending, so the dropdown's options must
        // stand in the order of the enum.
        _rule = static_cast<SortRule>(value);
        OnRuleChanged();
    });
}

void UISomeoneAttractionListSortRule::Describe(ComponentRecord<UISomeoneAttractionListSortRule>& record) {
    record.Fields<&UISomeoneAttractionListSortRule::_dropdown>();
}

namespace {
const RegisterComponent<UISomeoneAttractionListSortRule> registeredUISomeoneAttractionListSortRule;
}

}
