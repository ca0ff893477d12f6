#pragma once

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Modes/GameModeEnvironment.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

// Runs one mode at a time. A starter asks for an environment, binds into it what the mode needs, and starts it; the old
// mode ends by that.
class GameModeManager : public Object, public ICurrentGameMode {
public:
    using Interfaces = Types<ICurrentGameMode>;

    GameModeManager(Container& diContainer, const GameModeTable& gameModeTable, const ActivityFactory& activityFactory,
                    PanelStack& panelStack, const std::shared_ptr<IGameModeExitHandler>& defaultExitHandler,
                    InputIgnoreFlag& inputIgnoreFlag, GameEventBus& eventBus, InterruptionLock& interruptionLock);
    ~GameModeManager() override;

    // The mode that runs or is being started. Null between two modes.
    const GameModeEnvironmentPointer& CurrentGameModeEnvironment() const { return _current; }
    std::optional<GameModeKey> CurrentGameModeKey() const override;
    std::optional<CameraConfigKey> CurrentCameraConfigKey() const override;
    // The player has an interface, and so can do something.
    bool HasActivity() const { return _current && _current->GetActivity(); }

    const GameModeConfig& GetGameModeConfig(const GameModeKey& key) const { return _gameModeTable[key]; }
    // Without a handler, those who leave the mode go home.
    GameModeEnvironmentPointer CreateEnvironment(const GameModeKey& key,
                                                 std::shared_ptr<IGameModeExitHandler> exitHandler = nullptr);

    Task<const SceneObject*> LoadActivityTemplateAsync(GameModeKey key);
    // Give the activity. A start that fails leaves no mode, and one that another overtakes ends as cancelled.
    SceneObject& Start(const SceneObject& activityTemplate, GameModeEnvironmentPointer environment);
    Task<SceneObject*> StartAsync(GameModeEnvironmentPointer environment, CancellationToken token = {});
    // Leaves no mode and no panel.
    void ForceExitCurrentGameMode();

    // Not for those that were cancelled.
    Event<const GameModeKey&, const std::exception_ptr&> OnStartFailed;

private:
    class CreateContext;

    std::shared_ptr<CreateContext> BeginStart(const GameModeEnvironmentPointer& environment);
    bool IsOvertaken(const CreateContext& context) const { return _lastCreateContext.get() != &context; }
    void RunStartHooks(const CreateContext& context, void (IGameModePlugin::*hook)()) const;
    SceneObject& FinishStart(CreateContext& context, const SceneObject& activityTemplate);
    void Fail(CreateContext& context, const std::exception_ptr& error);
    void RemoveOldMode(CreateContext& context);
    void Exit(GameModeEnvironment& environment) const;

    Container& _diContainer;
    const GameModeTable& _gameModeTable;
    const ActivityFactory& _activityFactory;
    PanelStack& _panelStack;
    const std::shared_ptr<IGameModeExitHandler> _defaultExitHandler;
    InputIgnoreFlag& _inputIgnoreFlag;
    GameEventBus& _eventBus;
    InterruptionLock& _interruptionLock;
    GameModeEnvironmentPointer _current;
    // The newest start.
    std::shared_ptr<CreateContext> _lastCreateContext;
};

}
