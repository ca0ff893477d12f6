/*
 * Turns flags on scene components into requests on shared HUD objects. Enabling a component files
 * its values with itself as the key, and disabling it withdraws them under that same key. One
 * component speaks to three stacks at once, two speak to a single stack, and the last asks the tab
 * bar mask for groups of buttons. Where the injected target is absent, nothing happens.
 */
#include "Game/Hud/HudBehaviours.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<GlobalUIActiveBehaviour> registeredGlobalUIActiveBehaviour;
const RegisterComponent<TopLeftGroupActiveBehaviour> registeredTopLeftGroupActiveBehaviour;
const RegisterComponent<GlobalTabBarActiveBehaviour> registeredGlobalTabBarActiveBehaviour;
const RegisterComponent<GlobalTabBarMaskBehaviour> registeredGlobalTabBarMaskBehaviour;
}

void GlobalUIActiveBehaviour::OnEnable() {
    if (!_globalUIActiveStackCollection) return;
    // The four flags go in as currency bar, menu, city rating, right buttons, which is not the
    // order of the fields. All are bool, so a swap would still compile.
    _globalUIActiveStackCollection->TopRight.Set(
        *this, {_topCurrencyBar, _topMenuGroup, _topCityRatingGroup, _topRightButtonGroup});
    _globalUIActiveStackCollection->TopLeft.Set(*this, _topLeftGroup);
    _globalUIActiveStackCollection->TabBar.Set(*this, _globalTapBar);
}
void GlobalUIActiveBehaviour::OnDisable() {
    // One call takes back what OnEnable set on three stacks, which works because all three were
    // set under this key.
    if (_globalUIActiveStackCollection) _globalUIActiveStackCollection->UnsetAll(*this);
}
void GlobalUIActiveBehaviour::Describe(ComponentRecord<GlobalUIActiveBehaviour>& record) {
    using Self = GlobalUIActiveBehaviour;
    record.Fields<&Self::_topCurrencyBar, &Self::_topLeftGroup, &Self::_topMenuGroup, &Self::_topRightButtonGroup,
                  &Self::_globalTapBar, &Self::_topCityRatingGroup>();
    record.Injects<&Self::_globalUIActiveStackCollection>();
}

void TopLeftGroupActiveBehaviour::OnEnable() {
    // False is filed as well: an enabled component with _active off still has an entry on the
    // stack, which is not the same as having none.
    if (_activeStack) _activeStack->Set(*this, _active);
}
void TopLeftGroupActiveBehaviour::OnDisable() {
    if (_activeStack) _activeStack->Unset(*this);
}
void TopLeftGroupActiveBehaviour::Describe(ComponentRecord<TopLeftGroupActiveBehaviour>& record) {
    using Self = TopLeftGroupActiveBehaviour;
    record.Fields<&Self::_active>();
    record.Injects<&Self::_activeStack>();
}

void GlobalTabBarActiveBehaviour::OnEnable() {
    if (_activeStack) _activeStack->Set(*this, _active);
}
void GlobalTabBarActiveBehaviour::OnDisable() {
    if (_activeStack) _activeStack->Unset(*this);
}
void GlobalTabBarActiveBehaviour::Describe(ComponentRecord<GlobalTabBarActiveBehaviour>& record) {
    using Self = GlobalTabBarActiveBehaviour;
    record.Fields<&Self::_active>();
    record.Injects<&Self::_activeStack>();
}

// Gives the groups whose flag is on, in the order of the enum. With just the village and empty
// cell flags set the result is {MyVillage, EmptyCell}; with no flag set it is empty, and the loops
// of both callers do nothing.
std::vector<TabBarGroup> GlobalTabBarMaskBehaviour::ActivatedGroups() const {
    std::vector<TabBarGroup> groups;
    if (_activateMyVillageGroup) groups.push_back(TabBarGroup::MyVillage);
    if (_activateSomeoneVillageGroup) groups.push_back(TabBarGroup::SomeoneVillage);
    if (_activateCityRatingVillageGroup) groups.push_back(TabBarGroup::CityRatingVillage);
    if (_activateEmptyCellGroup) groups.push_back(TabBarGroup::EmptyCell);
    if (_activateUnknownWaitingGroup) groups.push_back(TabBarGroup::UnknownWaiting);
    return groups;
}
void GlobalTabBarMaskBehaviour::OnEnable() {
    if (!_globalTabBarMask) return;
    for (const TabBarGroup group : ActivatedGroups()) _globalTabBarMask->SetActive(group, *this, true);
}
void GlobalTabBarMaskBehaviour::OnDisable() {
    if (!_globalTabBarMask) return;
    // The list is built again from the flags, so they have to stay as they were in OnEnable. A
    // flag cleared in between would drop its group from the list and leave it set under this key.
    for (const TabBarGroup group : ActivatedGroups()) _globalTabBarMask->UnsetActive(group, *this);
}
void GlobalTabBarMaskBehaviour::Describe(ComponentRecord<GlobalTabBarMaskBehaviour>& record) {
    using Self = GlobalTabBarMaskBehaviour;
    record.Fields<&Self::_activateMyVillageGroup, &Self::_activateSomeoneVillageGroup,
                  &Self::_activateCityRatingVillageGroup, &Self::_activateEmptyCellGroup,
                  &Self::_activateUnknownWaitingGroup>();
    record.Injects<&Self::_globalTabBarMask>();
}

}
