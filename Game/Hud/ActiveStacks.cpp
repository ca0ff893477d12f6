/*
 * Turns requests made under a FlagOwner key into what the parts of the HUD show. The two upper
 * groups record requests in a flag stack and pass the outcome to Change, which drops repeats and
 * lets SyncVisibility tell the view. The tab bar leaves that work to an ActiveStack, and the
 * collection passes each call on to all three.
 */
#include "Game/Hud/ActiveStacks.h"

#include "Base/Scenes/EngineApp.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Hud/TopGroups.h"

namespace Nimb::Game {

TopLeftGroupActiveStack::TopLeftGroupActiveStack(const HudViews& views) : _topLeftGroup(views.TopLeft) {}

void TopLeftGroupActiveStack::Change(bool active) {
    if (active == _active) return;
    _active = active;
    SyncVisibility();
}

void TopLeftGroupActiveStack::SyncVisibility() {
    if (_topLeftGroup) _topLeftGroup->SetVisibility(_active);
}

// While the game ends, the objects behind all this are gone before those who ask.
void TopLeftGroupActiveStack::Set(const FlagOwner& key, bool active) {
    if (ApplicationState::IsQuitting()) return;
    // Recorded even while locked, so that the stack knows this request when its key is unset or
    // when a newer one is withdrawn.
    _flag.Set(key, active);
    if (!_lockedSet) Change(active);
}

void TopLeftGroupActiveStack::Unset(const FlagOwner& key) {
    if (ApplicationState::IsQuitting()) return;
    // The request now on top decides. If A asked for true and then B for false, withdrawing B
    // shows the group again; once A has withdrawn too, the stack is empty and the group is hidden.
    if (_flag.Unset(key)) Change(_flag.Peek().value_or(false));
}

TopRightGroupActiveStack::TopRightGroupActiveStack(const HudViews& views) : _activeGroup(views.TopRight) {}

void TopRightGroupActiveStack::Change(TopRightParts parts) {
    if (parts == _active) return;
    _active = parts;
    SyncVisibility();
}

void TopRightGroupActiveStack::SyncVisibility() {
    if (_activeGroup) _activeGroup->SetVisibility(_active);
}

void TopRightGroupActiveStack::Set(const FlagOwner& key, TopRightParts parts) {
    if (ApplicationState::IsQuitting()) return;
    _flag.Set(key, parts);
    if (!_lockedSet) Change(parts);
}

void TopRightGroupActiveStack::Unset(const FlagOwner& key) {
    if (ApplicationState::IsQuitting()) return;
    // Default parts are all false, so without any request the whole corner is hidden.
    if (_flag.Unset(key)) Change(_flag.Peek().value_or(TopRightParts()));
}

GlobalTabBarActiveStack::GlobalTabBarActiveStack(const HudViews& views) : _activeStack(views.TabBar->Owner(), true) {}

void GlobalTabBarActiveStack::Set(const FlagOwner& key, bool active) {
    if (!_lockedSet) _activeStack.Set(key, active);
}

void GlobalUIActiveStackCollection::SetAll(const FlagOwner& key, bool active) {
    TopRight.Set(key, TopRightParts::All(active));
    TopLeft.Set(key, active);
    TabBar.Set(key, active);
}

void GlobalUIActiveStackCollection::UnsetAll(const FlagOwner& key) {
    TopRight.Unset(key);
    TopLeft.Unset(key);
    TabBar.Unset(key);
}

void GlobalUIActiveStackCollection::SetLockAll(bool isLocked) {
    TopRight.SetLock(isLocked);
    TopLeft.SetLock(isLocked);
    TabBar.SetLock(isLocked);
}

}
