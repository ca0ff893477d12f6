/*
 * Declares the object that carries out what a trigger asks for, given as a behaviour type and a
 * target text. ExecuteAsync is the way in through the interface, while the private pair separates
 * behaviours that must be awaited from those that finish at once. Whatever they work on comes in
 * by reference through the constructor, and nothing of it is owned here.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Dialogues/Triggers/ITriggerBehaviourExecutor.h"

namespace Nimb::Framework {
class GlobalEventBus;
class PopupOpener;
class SceneObjectModder;
}

namespace Nimb::Game {

class CloseUIAndGoToRoamingModeService;
class CommonPopupOpener;
class ContentsGuideOpener;
class DragGuideManager;
class FunnelLoggingService;
class InterruptionManager;
class MessageGuideOpener;
struct IFeatureTemporaryUnlocker;

class TriggerBehaviourExecutor : public Object, public ITriggerBehaviourExecutor {
public:
    using Interfaces = Types<ITriggerBehaviourExecutor>;

    // Groups references so that the constructor stays short; TriggersInstaller.cpp binds this
    // struct as a type of its own.
    struct Guides {
        ITouchGuideOpener& Touch;
        DragGuideManager& Drag;
        MessageGuideOpener& Message;
        ContentsGuideOpener& Contents;
    };
    struct Screens {
        Framework::PopupOpener& Popups;
        CommonPopupOpener& Questions;
        InterruptionManager& Interruptions;
        CloseUIAndGoToRoamingModeService& RoamingMode;
    };

    TriggerBehaviourExecutor(const Guides& guides, const Screens& screens, Framework::SceneObjectModder& objects,
                             IFeatureTemporaryUnlocker& features, const FunnelLoggingService& funnel,
                             Framework::GlobalEventBus& events)
        : _guides(guides),
          _screens(screens),
          _objects(objects),
          _features(features),
          _funnel(funnel),
          _events(events) {}

    Task<> ExecuteAsync(TriggerBehaviour behaviour, IsNeeded isNeeded) override;

private:
    // Takes the text by value, because a suspended task can outlast the caller's string; Run
    // returns when done, so a reference is enough there.
    Task<> RunAsync(TriggerBehaviourType type, std::string target, IsNeeded isNeeded);
    // What needs no time.
    void Run(TriggerBehaviourType type, const std::string& target);

    // Copying the group copies references only, so the openers must outlive this object.
    const Guides _guides;
    const Screens _screens;
    Framework::SceneObjectModder& _objects;
    IFeatureTemporaryUnlocker& _features;
    const FunnelLoggingService& _funnel;
    Framework::GlobalEventBus& _events;
};

}
