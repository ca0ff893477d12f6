#pragma once

#include <string>

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"

// The buttons of the bar that do no more than open something. What is still being made says so.
namespace Nimb::Game {

// Shows the player's own home, wherever he is.
class UIHomeButton : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UIHomeButton>& record);

private:
    // Not the service itself, which may want to hide this button.
    Optional<Container> _container;
};

// Shows the island from high above, or tells that this is no moment for it.
class VillageExploreStartActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<VillageExploreStartActionBehaviour>& record);

private:
    bool _exploreAllowed = false;
    Optional<Container> _container;
    Optional<Alert> _alert;
};

// Holds the button for the island, or what stands in its place for a player who has just begun.
class UIExploreButtonSpawner : public Component {
public:
    void Construct(Container& container);
    static void Describe(ComponentRecord<UIExploreButtonSpawner>& record);

private:
    void Spawn(Container& container);
    static bool IsUnlocked(Container& container);

    Handle<SceneObject> _lockedExploreButton, _unlockedExploreButton;
    Subscription _levels;
};

// Dresses the player's own Pipo.
class UIMypoCustomizeButton : public Component {
public:
    void HandleOnClickButton();
    static void Describe(ComponentRecord<UIMypoCustomizeButton>& record);

private:
    Optional<Container> _container;
};

class UICreatorStudioButton : public Component {
public:
    // Draws the player's eye to it.
    void SetPunchTrigger();
    static void Describe(ComponentRecord<UICreatorStudioButton>& record);

private:
    Handle<Animator> _animator;
    std::string _punchTriggerName;
};

}
