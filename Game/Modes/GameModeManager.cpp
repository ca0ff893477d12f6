/*
 * Replaces one running mode by another, in two steps shared by Start and StartAsync. BeginStart
 * locks input, ends the old mode and runs the first hooks; FinishStart makes the activity, runs
 * the later hooks and lets go of the old interface. Between them StartAsync waits for the
 * template, and another start may come in that time. The newest CreateContext therefore decides
 * who may go on, and each step that runs foreign code has to check for that.
 */
#include "Game/Modes/GameModeManager.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/ActivityFactory.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

constexpr auto overtakenText = "다른 게임모드 시작에 의해 취소되었습니다.";
// An empty ground with a way out, for modes whose feature has no activity yet.
constexpr auto defaultActivity = "DefaultActivity";

using PluginOperation = void (IGameModePlugin::*)();

// One that fails must not keep the others from giving back what they hold.
void ExitPlugins(const std::vector<IGameModePlugin*>& plugins, PluginOperation exit) {
    for (IGameModePlugin* plugin : plugins) RunLogged([=] { (plugin->*exit)(); });
}

}

// One start. The player can do nothing while it is open.
class GameModeManager::CreateContext {
public:
    // Both locks are held from construction until Release, so a context that is neither completed
    // nor cancelled keeps the player locked out for as long as it lives.
    CreateContext(GameModeEnvironmentPointer environment, InputIgnoreFlag& inputIgnoreFlag,
                  InterruptionLock& interruptionLock)
        : Env(std::move(environment)),
          _interruptions(interruptionLock.BeginForceLockScope(*this)),
          _input(std::in_place, inputIgnoreFlag, *this) {}

    void Cancel() {
        // A cancellation that comes after completion changes nothing here: Canceled stays false
        // and the mode goes on.
        Canceled = !Complete;
        Release();
    }
    void Release() {
        _input.reset();
        _interruptions.Dispose();
    }
    // The interface of a mode stays until that of another one is there, however many starts it takes.
    void TakeOver(CreateContext& overtaken) {
        // If B replaces A and C overtakes B while it loads, C takes A from B's list, and
        // BeginStart then adds B, which gives A, B.
        LastEnvironments = std::move(overtaken.LastEnvironments);
        if (!LastActivePanel) LastActivePanel = overtaken.LastActivePanel;
    }

    const GameModeEnvironmentPointer Env;
    std::vector<IGameModePlugin*> GameModePlugins;
    // Holding them keeps their objects alive, as an environment destroys its object with its last
    // reference.
    std::vector<GameModeEnvironmentPointer> LastEnvironments;
    Handle<SceneObject> LastActivePanel;
    bool Canceled = false;
    bool Complete = false;

private:
    Subscription _interruptions;
    std::optional<InputIgnoreFlagScope> _input;
};

GameModeManager::GameModeManager(Container& diContainer, const GameModeTable& gameModeTable,
                                 const ActivityFactory& activityFactory, PanelStack& panelStack,
                                 const std::shared_ptr<IGameModeExitHandler>& defaultExitHandler,
                                 InputIgnoreFlag& inputIgnoreFlag, GameEventBus& eventBus,
                                 InterruptionLock& interruptionLock)
    : _diContainer(diContainer),
      _gameModeTable(gameModeTable),
      _activityFactory(activityFactory),
      _panelStack(panelStack),
      _defaultExitHandler(defaultExitHandler),
      _inputIgnoreFlag(inputIgnoreFlag),
      _eventBus(eventBus),
      _interruptionLock(interruptionLock) {}
GameModeManager::~GameModeManager() = default;

std::optional<GameModeKey> GameModeManager::CurrentGameModeKey() const {
    return _current ? std::optional(_current->GameModeKey()) : std::nullopt;
}
std::optional<CameraConfigKey> GameModeManager::CurrentCameraConfigKey() const {
    return _current ? std::optional(_current->GameModeConfig.CameraConfigKey) : std::nullopt;
}

GameModeEnvironmentPointer GameModeManager::CreateEnvironment(const GameModeKey& key,
                                                              std::shared_ptr<IGameModeExitHandler> exitHandler) {
    const GameModeConfig& config = GetGameModeConfig(key);
    auto& context = _activityFactory.CreateContainer(config.Activity).Owner().AddComponent<ObjectContext>();
    // The context is begun here but started only in FinishStart. In between, the starter can bind
    // what the mode needs.
    context.Begin(_diContainer);
    auto environment = std::make_shared<GameModeEnvironment>(config, context);
    Container& container = context.GetContainer();
    container.BindValue(config);
    container.BindInterfacesAndSelfSingle(
        std::make_shared<GameModeExit>(key, exitHandler ? std::move(exitHandler) : _defaultExitHandler));
    return environment;
}

// The key is taken by value, because the coroutine may still run when the caller's own key is
// gone.
Task<const SceneObject*> GameModeManager::LoadActivityTemplateAsync(GameModeKey key) {
    std::string address = GetGameModeConfig(key).Activity;
    auto& catalog = AssetCatalog::Instance();
    // An address that the catalog does not know is no error; the default activity takes its place.
    if ((co_await catalog.FindLocationsAsync(address)).empty()) address = defaultActivity;
    const auto* loaded = co_await catalog.LoadAsync<SceneObject>(address);
    // Making the copy takes long enough for a frame of its own.
    co_await NextFrame();
    co_return loaded;
}

std::shared_ptr<GameModeManager::CreateContext> GameModeManager::BeginStart(
    const GameModeEnvironmentPointer& environment) {
    // The new locks are taken before the overtaken start releases its own, so input is not free
    // for a moment in between.
    const auto context = std::make_shared<CreateContext>(environment, _inputIgnoreFlag, _interruptionLock);
    // The panel has to be noted before the old mode ends. RemoveOldMode later clears the stack
    // from this panel down.
    if (_current) context->LastActivePanel = _panelStack.GetActivePanel();
    // The exchange comes before the cancellation, so the older start counts as overtaken from here
    // on.
    if (const auto last = std::exchange(_lastCreateContext, context); last && !last->Complete) {
        last->Cancel();
        context->TakeOver(*last);
    }
    // The current mode is already null while the exits run, so a plugin that asks for it then gets
    // none.
    if (const auto old = std::exchange(_current, nullptr)) {
        Exit(*old);
        context->LastEnvironments.push_back(old);
    }
    try {
        context->GameModePlugins = environment->DiContainer().ResolveAll<IGameModePlugin>();
        RunStartHooks(*context, &IGameModePlugin::OnBeforeGameModeStart);
    } catch (...) {
        // Unlike in FinishStart, this one fails even when it was overtaken: its environment is not
        // the current one yet, so the start that overtook it could not have ended it.
        Fail(*context, std::current_exception());
        throw;
    }
    // Set only after the first hooks have passed; during them there is no current mode.
    _current = environment;
    return context;
}

void GameModeManager::RunStartHooks(const CreateContext& context, void (IGameModePlugin::*hook)()) const {
    // A hook, or the activity, may start another mode at once. What is taken after that, nobody would give back.
    const auto check = [&] {
        if (IsOvertaken(context)) throw OperationCancelledException(overtakenText);
    };
    // Also needed before the first plugin, as making the activity may have started another mode,
    // and a mode without plugins would otherwise never be checked.
    check();
    for (IGameModePlugin* plugin : context.GameModePlugins) {
        (plugin->*hook)();
        check();
    }
}

SceneObject& GameModeManager::FinishStart(CreateContext& context, const SceneObject& activityTemplate) {
    SceneObject* activity = nullptr;
    try {
        GameModeEnvironment& environment = *context.Env;
        environment.Context().Start();
        activity =
            &_activityFactory.Instantiate(activityTemplate, environment.DiContainer(), environment.ActivityContainer());
        // Comes after the activity, because each part looks for services on it and expects it to
        // be there.
        ModeParts::Build(environment);
        RunStartHooks(context, &IGameModePlugin::OnAfterGameModeStart);
    } catch (...) {
        // The one that overtook it has ended it already.
        if (!IsOvertaken(context)) Fail(context, std::current_exception());
        throw;
    }
    // The old interface goes only now, when the new one stands and all hooks have passed.
    RemoveOldMode(context);
    // Must be set before the event below. A listener that starts another mode would otherwise
    // cancel this one as if it were still open.
    context.Complete = true;
    context.Release();
    // A listener that throws is logged and does not undo the start.
    RunLogged([&] { _eventBus.OnGameModeChanged(context.Env->GameModeKey()); });
    return *activity;
}

void GameModeManager::RemoveOldMode(CreateContext& context) {
    // The panel may have been destroyed since it was noted; then there is nothing to remove.
    if (SceneObject* panel = context.LastActivePanel.Get()) {
        RunLogged([&] { _panelStack.RemoveImmediateUnderPanel(*panel); });
    }
    context.LastEnvironments.clear();
}

void GameModeManager::Fail(CreateContext& context, const std::exception_ptr& error) {
    context.Cancel();
    // The exits run for all plugins of the mode, even those whose start hooks were not reached.
    Exit(*context.Env);
    if (_current == context.Env) _current = nullptr;
    RemoveOldMode(context);
    // A start that was overtaken ends quietly, and the record of the newer one must stay.
    if (_lastCreateContext.get() != &context) return;
    // Cleared before the event, so a listener can start another mode right away. The callers still
    // hold the context, so it outlives this line.
    _lastCreateContext = nullptr;
    OnStartFailed(context.Env->GameModeKey(), error);
}

SceneObject& GameModeManager::Start(const SceneObject& activityTemplate, GameModeEnvironmentPointer environment) {
    const auto context = BeginStart(environment);
    return FinishStart(*context, activityTemplate);
}

Task<SceneObject*> GameModeManager::StartAsync(GameModeEnvironmentPointer environment, CancellationToken token) {
    const auto context = BeginStart(environment);
    // The callback shares ownership of the context, and is dropped when the coroutine ends.
    const Subscription cancellation = token.Register([context] { context->Cancel(); });
    const SceneObject* activityTemplate = nullptr;
    std::exception_ptr error;
    try {
        activityTemplate = co_await LoadActivityTemplateAsync(environment->GameModeKey());
    } catch (...) {
        // Kept for later, because a load that fails after a cancellation must end as cancelled and
        // not be reported as a failed start.
        error = std::current_exception();
    }
    token.ThrowIfRequested();
    // The manager may be gone after the wait, so this comes before its members are used again.
    if (!IsAlive() || context->Canceled) {
        throw OperationCancelledException(overtakenText);
    }
    if (error) {
        Fail(*context, error);
        std::rethrow_exception(error);
    }
    co_return &FinishStart(*context, *activityTemplate);
}

void GameModeManager::Exit(GameModeEnvironment& environment) const {
    const auto plugins = environment.DiContainer().ResolveAll<IGameModePlugin>();
    ExitPlugins(plugins, &IGameModePlugin::OnBeforeGameModeExit);
    // Only hidden here; the object is destroyed when the last holder lets go of the environment.
    environment.ActivityContainer().Owner().SetActive(false);
    ExitPlugins(plugins, &IGameModePlugin::OnAfterGameModeExit);
}

void GameModeManager::ForceExitCurrentGameMode() {
    // A start that still waits for its template finds itself cancelled when it resumes, and throws
    // instead of making an activity.
    if (_lastCreateContext && !_lastCreateContext->Complete) _lastCreateContext->Cancel();
    if (const auto old = std::exchange(_current, nullptr)) {
        Exit(*old);
    } else {
        Log::Error("[GameModeManager] 현재 실행 중인 게임모드가 없는데 종료시키려 했습니다.", this);
    }
    // Panels are removed even when there was no mode to end.
    _panelStack.RemoveAllImmediate();
    _lastCreateContext = nullptr;
}

}
