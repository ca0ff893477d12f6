/*
 * Runs one frame as a fixed series of steps, in which component hooks, container ticks, waiting
 * flows and the events of outer layers take turns. Run begins with the clock, since what follows
 * reads it, and destroys marked objects after the last late step but before drawing. Shutdown
 * takes everything down again.
 */
#include "Engine/Frame/FrameLoop.h"

#include <array>

#include "Engine/Core/Log.h"
#include "Engine/Frame/Application.h"
#include "Engine/Objects/ComponentLists.h"
#include "Engine/Objects/Destruction.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FlowsAreOver.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

double fixedTime = 0;

// What hangs in at one step must not take the rest of the frame with it.
void Raise(FrameLoop::Step step) {
    RunLogged([step] { FrameLoop::On(step)(); });
}

void RunPhysicsSteps() {
    // Catches up with the clock in whole steps and leaves the remainder to a later frame: with a
    // step of 0.02 and a clock at 0.05, it runs twice and stays at 0.04.
    for (; fixedTime + Time::FixedStep() <= Time::Now(); fixedTime += Time::FixedStep()) {
        ComponentLists::Instance().Call(ComponentLists::FixedUpdate);
        Raise(FrameLoop::Step::Physics);
    }
}

}

Event<>& FrameLoop::On(Step step) {
    static std::array<Event<>, 7> events;
    return events[static_cast<std::size_t>(step)];
}

void FrameLoop::Run(float unscaledDelta) {
    ComponentLists& components = ComponentLists::Instance();
    Container& project = Scenes::ProjectContainer();
    Time::BeginFrame(unscaledDelta);
    Raise(Step::Input);
    FrameTasks::RunFromOtherThreads();
    components.CallStarts();
    RunPhysicsSteps();
    FrameTasks::RunPhase(FramePhase::PreUpdate);
    components.Call(ComponentLists::Update);
    project.Tick();
    // Asked for anew at each use, as a step in between may change the scene.
    Scenes::Active().GetContainer().Tick();
    RunLogged([] { Templates::OnTick()(); });
    Raise(Step::Tick);
    Routines::Step();
    FrameTasks::RunPhase(FramePhase::Update);
    Raise(Step::Tweens);
    // What was created during the updates gets its start before its first LateUpdate.
    components.CallStarts();
    components.Call(ComponentLists::LateUpdate);
    project.LateTick();
    Scenes::Active().GetContainer().LateTick();
    RunLogged([] { Templates::OnLateTick()(); });
    Raise(Step::LateTick);
    FrameTasks::RunPhase(FramePhase::LastPostLateUpdate);
    Destruction::Instance().Run();
    Raise(Step::BeforeDrawing);
    Raise(Step::Draw);
}

void FrameLoop::Shutdown() {
    Application::BeginQuitting();
    Scenes::Unload();
    FrameTasks::Shutdown();
    // Lives until the function returns, so that services which complete a task while they are
    // disposed wake no flow.
    const FlowsAreOver over;
    Scenes::EndKept();
    Scenes::ProjectContainer().Dispose();
    Application::EndQuitting();
}

}
