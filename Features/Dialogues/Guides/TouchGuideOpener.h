/*
 * Declares an opener that keeps track of the current touch guide by its key and its task. The two
 * calls with a key look up a row and lead to the call with a row, and the private tasks take that
 * row from preparing to showing.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/Dialogues/Guides/TouchGuideMarkers.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Framework {
class GlobalEventBus;
struct ISoundPlayer;
}

namespace Nimb::Game {

class GuideDialoguePlayer;
class GuideLocks;

// Points at something until the player taps it. Meanwhile nothing else can be touched.
class TouchGuideOpener : public Object, public ITouchGuideOpener {
public:
    using Interfaces = Types<ITouchGuideOpener>;

    // A bundle of references, so a copy held by a callback still reaches the same buses and the
    // same sound player.
    struct Events {
        GameEventBus& Game;
        Framework::GlobalEventBus& Global;
        Framework::ISoundPlayer& Sounds;
    };

    TouchGuideOpener(const TouchGuideTable& touchGuideTable, ITouchGuideTargetResolver& touchGuideTargetResolver,
                     const TouchGuideMarkers& markers, GuideDialoguePlayer& guideDialoguePlayer,
                     const GuideLocks& locks, const Events& events)
        : _touchGuideTable(touchGuideTable),
          _touchGuideTargetResolver(touchGuideTargetResolver),
          _markers(markers),
          _guideDialoguePlayer(guideDialoguePlayer),
          _locks(locks),
          _events(events) {}

    Task<> OpenAsync(std::string touchGuideKey, IsNeeded isNeeded) override;
    Task<> OpenIfAvailableAsync(std::string touchGuideKey, OnOpen onOpen) override;
    // Joins the current guide if the key is the same. Without isNeeded, the guide is wanted
    // however long the popups stay.
    Task<> OpenAsync(TouchGuideInfo touchGuideInfo, IsNeeded isNeeded = {});

private:
    Task<> RunAsync(TouchGuideInfo touchGuideInfo);
    // The subscription clears the key again, unless another guide has taken its place.
    Subscription BeCurrent(const std::string& key);
    // Groups what ShowAsync needs, so that a skipped guide can be told by the lack of it.
    struct Prepared {
        TouchGuideTemplates Templates;
        TouchGuideTarget Target;
    };
    Task<Prepared> PrepareAsync(TouchGuideInfo touchGuideInfo);
    Task<> ShowAsync(TouchGuideInfo touchGuideInfo, Prepared prepared);
    Task<> WaitForTapAsync(TouchGuideMarker marker, TouchGuideTargetLayer layer);
    Subscription OpenBubble(const TouchGuideInfo& touchGuideInfo, RectTransform& marker);

    const TouchGuideTable& _touchGuideTable;
    ITouchGuideTargetResolver& _touchGuideTargetResolver;
    const TouchGuideMarkers& _markers;
    GuideDialoguePlayer& _guideDialoguePlayer;
    const GuideLocks& _locks;
    const Events _events;
    // Set by BeCurrent, and compared by OpenAsync to tell whether to start a guide or to join one.
    std::optional<std::string> _currentTouchGuideKey;
    Task<> _currentTouchGuide;
};

}
