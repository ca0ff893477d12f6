#pragma once

#include "Base/Types/PlayEventType.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/WayHome.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Framework {
class Alert;
class PanelStack;
class PopupStack;
struct IFeatureLock;
}

namespace Nimb::Game {

class InterruptionLock;
class TapEventIgnoreFlag;

// Takes players to where they can do what a condition asks for, wherever the condition is shown.
class ForceUIMoveService : public Object, public IForceUIMoveService {
public:
    using Interfaces = Types<IForceUIMoveService>;

    ForceUIMoveService(Container& container, Framework::PopupStack& popupStack, Framework::PanelStack& panelStack,
                       const Framework::IFeatureLock& featureLock, Framework::Alert& alert,
                       InterruptionLock& interruptionLock, TapEventIgnoreFlag& tapIgnoreFlag, Later<IWayHome> home,
                       Later<ITouchGuideOpener> touchGuideOpener)
        : _container(container),
          _popupStack(popupStack),
          _panelStack(panelStack),
          _featureLock(featureLock),
          _alert(alert),
          _interruptionLock(interruptionLock),
          _tapIgnoreFlag(tapIgnoreFlag),
          _home(home),
          _touchGuideOpener(touchGuideOpener) {}

    bool CanMove(const PlayCondition& condition) const override;
    bool Move(const PlayCondition& condition, bool showAlertIfNotMove) override;
    bool Move(PlayEventType playEventType, bool showAlertIfNotMove) override {
        return Move(PlayCondition(playEventType), showAlertIfNotMove);
    }

private:
    using Ways = Dictionary<PlayEventType, std::vector<std::shared_ptr<const Way>>>;

    // Asked for when they are first needed, since the places at their ends ask for this service.
    const Ways& GetWays() const;
    std::shared_ptr<const Way> TryFindOpenWay(const PlayCondition& condition) const;
    void CloseAll();
    // Whoever taps the button twice does not mean the village behind it.
    Task<> IgnoreSecondTapAsync();
    Task<> ReturnAsync();
    Task<> GoAsync(std::shared_ptr<const Way> way, PlayCondition condition);

    Container& _container;
    Framework::PopupStack& _popupStack;
    Framework::PanelStack& _panelStack;
    const Framework::IFeatureLock& _featureLock;
    Framework::Alert& _alert;
    InterruptionLock& _interruptionLock;
    TapEventIgnoreFlag& _tapIgnoreFlag;
    const Later<IWayHome> _home;
    const Later<ITouchGuideOpener> _touchGuideOpener;
    mutable Ways _ways;
    // Those that have begun, and those that lead home now.
    int _journeys = 0, _returns = 0;
};

}
