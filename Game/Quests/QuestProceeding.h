#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Quests/QuestEventBus.h"
#include "Game/Quests/QuestProceedArgs.h"

namespace Nimb::Data {
class QuestMemberTableHelper;
}

namespace Nimb::Game {

// Ends the story of one quest and begins that of the next.
class QuestProceedInterruptionHandler : public Object, public IInterruptionHandler {
public:
    QuestProceedInterruptionHandler(const QuestMemberTableHelper& members, const QuestSystem& questSystem,
                                    QuestActivationFlow& activationFlow, GameEventBus& gameEventBus,
                                    Framework::InputIgnoreFlag& inputIgnoreFlag, Optional<IStoryPlayer> storyPlayer)
        : _members(members),
          _questSystem(questSystem),
          _activationFlow(activationFlow),
          _gameEventBus(gameEventBus),
          _inputIgnoreFlag(inputIgnoreFlag),
          _storyPlayer(storyPlayer) {}

    void OnReserved(const SharedInterruptionArgument& argument) override;
    Task<> PlayAsync() override;
    // Touches do nothing from now on until it is played.
    void IgnoreInputUntilInterruptionPlay();

private:
    Task<> EndStoryAsync(const QuestProceedArgs& args);

    const QuestMemberTableHelper& _members;
    const QuestSystem& _questSystem;
    QuestActivationFlow& _activationFlow;
    GameEventBus& _gameEventBus;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    const Optional<IStoryPlayer> _storyPlayer;
    std::shared_ptr<const QuestProceedArgs> _args;
    // The handler may wait longer than the flag exists.
    std::optional<Framework::InputIgnoreFlagScope> _ignoredInput;
};

namespace QuestProceedInterruptionHandlerUtils {

void IgnoreInputUntilQuestProceedInterruptionPlayIfReserved(const InterruptionManager& interruptionManager);

}

// Completes the quests of the tutorial as soon as they can be, one after the other.
class QuestProceedInterruptionReserveDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    QuestProceedInterruptionReserveDaemon(QuestSystem& questSystem, QuestEventBus& events,
                                          InterruptionManager& interruptionManager);
    void Dispose() override { _completable.Dispose(); }

private:
    void HandleOnChangeToCompletable(const QuestProgressModel& quest, QuestCompletion completion);
    Task<> CompleteQuestAndReserveInterruptionAsync(QuestKey questKey, std::optional<Task<>> previousTask,
                                                    QuestCompletion completion);

    QuestSystem& _questSystem;
    InterruptionManager& _interruptionManager;
    // Each is completed once, however often it is announced.
    std::optional<QuestKey> _lastQuestKey;
    std::optional<Task<>> _currentTask;
    Subscription _completable;
};

}
