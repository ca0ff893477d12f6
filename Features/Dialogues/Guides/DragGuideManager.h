/*
 * Declares the state and the steps of a drag guide that is started by table key and awaited as a
 * task. What belongs to one showing, namely its row, its pointer and its completion source, sits
 * in a Run of its own, while the manager keeps the last Run and the references it was built with.
 * The event handler and the ending step are static and get their Run as an argument.
 */
#pragma once

#include "Data/Tables/Guides/GuideTables.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Dialogues/Fwd.h"
#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {
class InputIgnoreFlag;
class SceneObjectRegistry;
class SceneObjectResolverRegistry;
}

namespace Nimb::Game {

class UIDragGuidePresenter;

// Shows how something is dragged until the player has done so, or something else.
class DragGuideManager : public Object {
public:
    DragGuideManager(Container& diContainer, const DragGuideTable& dragGuideTable,
                     Framework::SceneObjectResolverRegistry& sceneObjectResolverRegistry,
                     const Framework::SceneObjectRegistry& sceneObjectRegistry,
                     Framework::GlobalEventBus& globalEventBus, Framework::InputIgnoreFlag& inputIgnoreFlag,
                     Named<RectTransform, "TouchGuideRoot"> root)
        : _diContainer(diContainer),
          _dragGuideTable(dragGuideTable),
          _sceneObjectResolverRegistry(sceneObjectResolverRegistry),
          _sceneObjectRegistry(sceneObjectRegistry),
          _globalEventBus(globalEventBus),
          _inputIgnoreFlag(inputIgnoreFlag),
          _root(root) {}

    // Ends the one before. Nothing is shown for a key without a row.
    Task<> RunAsync(std::string key);

private:
    // Held by shared pointer, so a Run that somebody still holds stays alive after _run has gone
    // on to the next one.
    struct Run {
        DragGuideInfo Info;
        Handle<UIDragGuidePresenter> Pointer;
        CompletionSource<> End;
    };
    using EventArguments = std::optional<Framework::PlayEventArgs>;

    Task<UIDragGuidePresenter*> SetUpAsync(DragGuideInfo info);
    Task<SceneObject*> GetSceneObjectAsync(std::string id, CancellationToken token);
    // Without a manager to reach, this works on the run it is given and cannot end a newer one
    // through _run.
    static void HandleOnPlayEvent(Run& run, PlayEventType eventType, const EventArguments& args);
    static void End(Run& run, const char* animation);

    // These are references and not owned, so what they refer to has to outlive the manager.
    Container& _diContainer;
    const DragGuideTable& _dragGuideTable;
    Framework::SceneObjectResolverRegistry& _sceneObjectResolverRegistry;
    const Framework::SceneObjectRegistry& _sceneObjectRegistry;
    Framework::GlobalEventBus& _globalEventBus;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    RectTransform& _root;
    // The last one, which may have ended.
    std::shared_ptr<Run> _run;
};

}
