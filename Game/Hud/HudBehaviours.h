/*
 * Declares components that hold a wish about the HUD for as long as they are enabled. OnEnable and
 * OnDisable form a pair around an optional injected target, and the flags they read are named to
 * the component record in Describe.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Hud/GlobalTabBarMask.h"

// Screens and modes that want the interface over the world different while they are there.
namespace Nimb::Game {

// Speaks for the top right, the top left and the tab bar together. Its flags start as false, so a
// component left as it is asks for all of them to be off.
class GlobalUIActiveBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<GlobalUIActiveBehaviour>& record);

private:
    bool _topCurrencyBar = false;
    bool _topLeftGroup = false;
    bool _topMenuGroup = false;
    bool _topRightButtonGroup = false;
    bool _globalTapBar = false;
    bool _topCityRatingGroup = false;
    Optional<GlobalUIActiveStackCollection> _globalUIActiveStackCollection;
};

class TopLeftGroupActiveBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<TopLeftGroupActiveBehaviour>& record);

private:
    // False is a wish too. To have no say, the component has to be disabled.
    bool _active = false;
    Optional<TopLeftGroupActiveStack> _activeStack;
};

class GlobalTabBarActiveBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<GlobalTabBarActiveBehaviour>& record);

private:
    bool _active = false;
    Optional<GlobalTabBarActiveStack> _activeStack;
};

// Belongs to a mode of the game, and shows the mode's buttons.
class GlobalTabBarMaskBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<GlobalTabBarMaskBehaviour>& record);

private:
    std::vector<TabBarGroup> ActivatedGroups() const;

    // Here false asks for nothing, unlike the flags of the other components: the group is left out
    // of ActivatedGroups and does not reach the mask.
    bool _activateMyVillageGroup = false;
    bool _activateSomeoneVillageGroup = false;
    bool _activateCityRatingVillageGroup = false;
    bool _activateEmptyCellGroup = false;
    bool _activateUnknownWaitingGroup = false;
    Optional<GlobalTabBarMask> _globalTabBarMask;
};

}
