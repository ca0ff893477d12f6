#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Features/Profiles/Visits/Attractions/SomeoneVillageAttractionInfo.h"

namespace Nimb::Framework {
class UIDropdown;
}

namespace Nimb::Game {

// In which order the player wants to see attractions.
class UISomeoneAttractionListSortRule : public Component {
public:
    using Attractions = std::vector<SomeoneVillageAttractionInfo>;
    // The largest come first despite the names, and the newest until the player chooses.
    enum class SortRule { Deselect = -1, SizeAscending, BlockCountAscending };

    Event<> OnRuleChanged;

    Attractions Sort(Attractions items) const { return Sort(std::move(items), _rule); }
    // Throws an ArgumentOutOfRangeException for another rule.
    static Attractions Sort(Attractions items, SortRule rule);

    void OnStart() override;
    static void Describe(ComponentRecord<UISomeoneAttractionListSortRule>& record);

private:
    Handle<Framework::UIDropdown> _dropdown;
    SortRule _rule = SortRule::Deselect;
};

}
