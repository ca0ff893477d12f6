#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/Selection/UIElementTabButton.h"

namespace Nimb::Framework {

enum class Reselection { Ignored, Forced };

// A row of tabs, at most one of which is selected.
class UIElementTabButtonGroup : public Component {
public:
    static constexpr int None = -1;

    // After a change, with the selected tab or None.
    Event<int> OnSelectTab;
    // Whether a finger may select the tab. The last one to answer decides; code selects what it wants.
    Event<int, bool&> CanClickTabPredicate;

    int ActiveIndex() const { return _activeIndex; }
    // Hidden tabs included.
    int Count() const { return static_cast<int>(_tabs.size()); }
    UIElementTabButton& operator[](int index) const { return *_tabs.at(static_cast<std::size_t>(index)); }

    // In place of a hidden tab, the next one that is shown. Forced, even the selected tab is selected anew.
    void SelectTab(int index, Reselection reselection = Reselection::Ignored);
    // Only the tabs hear of it. False when nothing has changed.
    bool SelectTabWithoutNotify(int index, Reselection reselection = Reselection::Ignored);

    // Adds the tabs that are missing, and hides those that are too many. Hidden ones stay hidden.
    void Resize(int length);
    // Also shows hidden tabs again, and injects new ones.
    void Resize(int length, Container& container);
    // The selection stays as it is without an index.
    void SetTabButtons(const std::vector<UIElementTabButton*>& tabs, std::optional<int> selectIndex = std::nullopt);

    void OnAwake() override;
    void OnStart() override;
    static void Describe(ComponentRecord<UIElementTabButtonGroup>& record);

private:
    friend class TabBuilder;

    void HandleOnClick(int index);
    int FindShownTab(int index) const;
    void Wire(int index);
    void Tell(int index) const;
    void AddTabs(int length, FunctionRef<SceneObject&(const SceneObject& original)> instantiate);

    int _initialTab = None;
    bool _allowSwitchOff = false;
    std::vector<Handle<UIElementTabButton>> _tabs;
    Handle<UIElementTabButton> _tabTemplate;
    int _activeIndex = None;
};

}
