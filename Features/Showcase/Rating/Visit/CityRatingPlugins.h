/*
 * Two game mode plugins that take buttons off the global tab bar while a mode runs. Each switches
 * its button off after the mode has started and on again before it exits, and does nothing where
 * there is no tab bar.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Game/Openers/Hud.h"

// Whoever rates a village has a way home of his own, which tells that the round goes on later.
namespace Nimb::Game {

// On exit the button becomes active whatever it was before the mode, so this suits modes that are
// entered with the button on.
class GameModePlugin_DisableHomeButton : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    explicit GameModePlugin_DisableHomeButton(Optional<IGlobalTabBar> globalTabBar) : _globalTabBar(globalTabBar) {}
    void OnAfterGameModeStart() override {
        if (_globalTabBar) _globalTabBar->SetHomeButtonActive(false);
    }
    void OnBeforeGameModeExit() override {
        if (_globalTabBar) _globalTabBar->SetHomeButtonActive(true);
    }

private:
    const Optional<IGlobalTabBar> _globalTabBar;
};

// Kept apart from the home button, so that a mode can take either plugin without the other.
class GameModePlugin_DisableSocialButton : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    explicit GameModePlugin_DisableSocialButton(Optional<IGlobalTabBar> globalTabBar) : _globalTabBar(globalTabBar) {}
    void OnAfterGameModeStart() override {
        if (_globalTabBar) _globalTabBar->SetSocialButtonActive(false);
    }
    void OnBeforeGameModeExit() override {
        if (_globalTabBar) _globalTabBar->SetSocialButtonActive(true);
    }

private:
    const Optional<IGlobalTabBar> _globalTabBar;
};

}
