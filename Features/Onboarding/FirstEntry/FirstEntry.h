#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/FirstSteps.h"

namespace Nimb::Framework {
class FullScreenBlackManager;
struct IFeatureLock;
}

namespace Nimb::Game {

class FunnelLoggingService;

// Asks new players for what is still missing of them, and shows them once how it all began.
class FirstEntry : public Object, public IFirstEntry {
public:
    using Interfaces = Types<IFirstEntry>;

    struct Services {
        const Model::UserRecord& User;
        const Model::MypoRecord& Mypo;
        SelectMypoPresetPanelOpener& Looks;
        EditUserNameFlow& Names;
        IntroCinematicPlayFlow& Film;
        const FunnelLoggingService& Funnel;
        Data::PreferenceCollection& Preferences;
        Framework::BackKeyIgnoreFlag& BackKey;
        Framework::FullScreenBlackManager& Black;
        const Framework::IFeatureLock& Features;
        FirstEntrySkipFlow& Question;
        Container& Scene;
    };

    explicit FirstEntry(const Services& services) : _services(services) {}
    Task<> RunAsync(Subscription cover) override;

private:
    using Panel = Handle<UISelectMypoPresetPanelPresenter>;

    Task<> IntroduceAsync(Panel& panel);
    // Who the player is, and whether he wants to practise.
    Task<bool> AskAsync(Panel& panel);
    Task<> PractiseAsync(Panel& panel, Subscription& cover);
    Subscription CoverWorld();
    Task<> ShowFilmAsync(Panel& panel);
    // What is asked next stands before its sky.
    Task<> KeepBackgroundAsync(Panel& panel);

    const Services _services;
};

}
