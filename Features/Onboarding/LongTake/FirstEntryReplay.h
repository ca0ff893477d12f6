#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Screens.h"

namespace Nimb::Game {

class CommonPopupOpener;
class InterruptionLock;
class WorldMoveService;
struct IGlobalUIActiveStackCollection;

// For those who have a village already. It waits for them meanwhile.
class FirstEntryReplay : public Object, public IGuideReplay {
public:
    using Interfaces = Types<IGuideReplay>;

    struct Services {
        Optional<IGlobalUIActiveStackCollection> GlobalUI;
        CommonPopupOpener& Questions;
        Container& Scene;
        InterruptionLock& Interruptions;
        WorldMoveService& Moves;
        SelectMypoPresetPanelOpener& Backgrounds;
        IntroCinematicPlayFlow& Film;
        Framework::BackKeyIgnoreFlag& BackKey;
    };

    explicit FirstEntryReplay(const Services& services) : _services(services) {}
    // Asks first, as it leads away from wherever the player is.
    Task<> RunAsync() override;

private:
    Task<> ReplayAsync();
    Task<> PlayAsync();
    Task<> ShowFilmAsync(Handle<UISelectMypoPresetPanelPresenter>& background);
    Subscription HideInterface() const;

    const Services _services;
};

}
