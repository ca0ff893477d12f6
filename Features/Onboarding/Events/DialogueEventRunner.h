#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game {

class FakeItemGainFlow;

// Lets stories set off parts of the game. Others may do the work: they hear of each event, and of its end.
class DialogueEventRunner : public Object, public IDialogueEventRunner {
public:
    using Interfaces = Types<IDialogueEventRunner>;

    DialogueEventRunner(SignalBus& signalBus, FakeItemGainFlow& fakeItemGainFlow,
                        Later<FirstTutorialModeEvent> firstTutorialModeEvent, Container& container)
        : _signalBus(signalBus),
          _fakeItemGainFlow(fakeItemGainFlow),
          _firstTutorialModeEvent(firstTutorialModeEvent),
          _container(container) {}

    Task<> RunAsync(Framework::DialogueEventType eventType) override;

private:
    Task<> RunEventAsync(Framework::DialogueEventType eventType);

    SignalBus& _signalBus;
    FakeItemGainFlow& _fakeItemGainFlow;
    // It needs the camera, which is not there yet while the scene is built.
    const Later<FirstTutorialModeEvent> _firstTutorialModeEvent;
    Container& _container;
};

}
