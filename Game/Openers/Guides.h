#pragma once

#include <functional>
#include <optional>

#include "Base/Records/PlayCondition.h"
#include "Base/Types/AcquisitionGuide.h"
#include "Data/Texts/TextKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

namespace Nimb::Data {
struct TouchGuideInfo;
}

// Leads players to where they can do what is asked of them.
namespace Nimb::Game {

// Points at what the player is to tap, by the rows of a table. Nothing is shown for a key without a row.
struct ITouchGuideOpener {
    // May change what it points at.
    using OnOpen = std::function<void(Data::TouchGuideInfo&)>;
    // Asked for as long as a popup keeps the player from it. Without one, the guide always is.
    using IsNeeded = std::function<bool()>;

    virtual ~ITouchGuideOpener() = default;
    // Until the player has tapped it. Ends as cancelled when there is nothing to tap in time. Whoever asks for one that
    // is open already waits for that.
    virtual Task<> OpenAsync(std::string touchGuideKey, IsNeeded isNeeded = {}) = 0;
    // Nothing happens while another one is open, or when there is nothing to tap for half a minute.
    virtual Task<> OpenIfAvailableAsync(std::string touchGuideKey, OnOpen onOpen) = 0;
};

struct IForceUIMoveService {
    virtual ~IForceUIMoveService() = default;
    virtual bool CanMove(const PlayCondition& condition) const = 0;
    // False when there is no way, which the player is told if wanted.
    virtual bool Move(const PlayCondition& condition, bool showAlertIfNotMove) = 0;
    virtual bool Move(PlayEventType playEventType, bool showAlertIfNotMove) = 0;
};

// Knows one kind of place where players get what they lack. Whoever owns the place binds it.
struct IAcquisitionGuideActionProvider {
    using Action = std::function<Task<>()>;

    virtual ~IAcquisitionGuideActionProvider() = default;
    virtual AcquisitionGuideType Type() const = 0;
    virtual TextKey ActionButtonTextKey() const = 0;
    // The way there, if it is open now.
    virtual std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) = 0;
};

}
