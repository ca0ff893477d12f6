/*
 * Holds a row of tabs and the index of the selected one. A click comes in through the function set
 * by Wire, passes the predicate and reaches SelectTab, which leaves the change to
 * SelectTabWithoutNotify and raises OnSelectTab if that reports one. Tell repeats the present
 * state to a single tab and changes nothing in the group. The wired functions hold indices, so a
 * tab whose place in _tabs changes has to be wired again.
 */
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

#include "Engine/Core/Log.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Framework {

void UIElementTabButtonGroup::OnAwake() {
    for (int i = 0; i < Count(); ++i) Wire(i);
    // A selection made before waking takes precedence over the initial one.
    if (_activeIndex == None) SelectTab(_initialTab);
}

void UIElementTabButtonGroup::OnStart() {
    // Selecting tells just the old and the new tab, so the others hear here that they are off.
    for (int i = 0; i < Count(); ++i) Tell(i);
}

void UIElementTabButtonGroup::Wire(int index) {
    (*this)[index].OnClick = [this, index](SceneObject&) { HandleOnClick(index); };
}

void UIElementTabButtonGroup::Tell(int index) const {
    UIElementTabButton& tab = (*this)[index];
    index == _activeIndex ? tab.Internal_Select() : tab.Internal_Deselect();
}

void UIElementTabButtonGroup::HandleOnClick(int index) {
    // Without a listener the click is allowed.
    bool canClick = true;
    CanClickTabPredicate(index, canClick);
    // With switching off allowed, a click on the active tab 2 selects None; otherwise it asks for
    // 2 again, which is ignored as no change.
    if (canClick) SelectTab(_allowSwitchOff && index == _activeIndex ? None : index);
}

void UIElementTabButtonGroup::SelectTab(int index, Reselection reselection) {
    // Listeners get the index that was really selected, which may differ from the one asked for.
    if (SelectTabWithoutNotify(index, reselection)) OnSelectTab(_activeIndex);
}

bool UIElementTabButtonGroup::SelectTabWithoutNotify(int index, Reselection reselection) {
    const int selected = index >= 0 ? FindShownTab(index) : index;
    if (selected == _activeIndex && reselection == Reselection::Ignored) return false;
    if (_activeIndex != None) (*this)[_activeIndex].Internal_Deselect();
    if (selected != None) (*this)[selected].Internal_Select();
    // Written last, so ActiveIndex() still gives the former tab while the two tabs run their
    // events.
    _activeIndex = selected;
    return true;
}

int UIElementTabButtonGroup::FindShownTab(int index) const {
    for (int i = 0; i < Count(); ++i) {
        // Wraps around: of 4 tabs with index 3 hidden, the next candidate is (3 + 1) % 4 = 0. The
        // sum is 64 bits wide, so a large index cannot overflow it.
        const int candidate = static_cast<int>((std::int64_t{index} + i) % Count());
        if ((*this)[candidate].Owner().IsActiveSelf()) return candidate;
    }
    Log::Error("[UIElementTabButtonGroup] 활성화 되어있는 탭이 없습니다.", this);
    return index;
}

void UIElementTabButtonGroup::AddTabs(int length, FunctionRef<SceneObject&(const SceneObject&)> instantiate) {
    for (int i = Count(); i < length; ++i) {
        // Without a template the first tab is the model, so the group then needs at least one.
        SceneObject& tab = instantiate(_tabTemplate ? _tabTemplate->Owner() : (*this)[0].Owner());
        // The copy may come from a hidden template.
        tab.SetActive(true);
        _tabs.emplace_back(tab.GetComponent<UIElementTabButton>());
        Wire(i);
        Tell(i);
    }
}

void UIElementTabButtonGroup::Resize(int length) {
    // With 5 tabs and length 3, tabs 3 and 4 are hidden. A negative length counts as 0, and the
    // selection is not moved.
    for (int i = std::max(length, 0); i < Count(); ++i) (*this)[i].Owner().SetActive(false);
    AddTabs(length, [this](const SceneObject& original) -> SceneObject& {
        return Templates::Instantiate(original, &GetTransform());
    });
}

void UIElementTabButtonGroup::Resize(int length, Container& container) {
    for (int i = 0; i < Count(); ++i) {
        (*this)[i].Owner().SetActive(i < length);
        if (i < length) Tell(i);
    }
    AddTabs(length, [&](const SceneObject& original) -> SceneObject& {
        return Templates::Instantiate(original, &GetTransform(), container);
    });
}

void UIElementTabButtonGroup::SetTabButtons(const std::vector<UIElementTabButton*>& tabs,
                                            std::optional<int> selectIndex) {
    _tabs.assign(tabs.begin(), tabs.end());
    for (int i = 0; i < Count(); ++i) Wire(i);
    // Its tab may be gone.
    if (_activeIndex >= Count()) _activeIndex = None;
    // Forced, because the same index may now stand for another button.
    if (selectIndex) SelectTab(*selectIndex, Reselection::Forced);
}

void UIElementTabButtonGroup::Describe(ComponentRecord<UIElementTabButtonGroup>& record) {
    using Self = UIElementTabButtonGroup;
    record.Fields<&Self::_initialTab, &Self::_allowSwitchOff, &Self::_tabs, &Self::_tabTemplate>();
}

namespace {
const RegisterComponent<UIElementTabButtonGroup> registeredUIElementTabButtonGroup;
}

}
