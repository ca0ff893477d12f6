#pragma once

#include <string>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Objects/EventList.h"
#include "Engine/Timelines/Marker.h"

namespace Nimb::Engine {

// Something that a timeline can say. Kinds of their own say more.
class SignalAsset : public Asset {
public:
    using WithKinds = SignalAsset;
    using Asset::Asset;

    static void Describe(Record<SignalAsset>& record);
};

class SignalMarker : public Notification {
public:
    SignalMarker() = default;
    explicit SignalMarker(std::shared_ptr<SignalAsset> signal) : Signal(std::move(signal)) {}
    explicit SignalMarker(std::string signal) : Signal(std::make_shared<SignalAsset>(std::move(signal))) {}

    // May be null.
    std::shared_ptr<SignalAsset> Signal;

    static void Describe(Record<SignalMarker>& record);
};

struct SignalReaction {
    // The name of the signal.
    std::string Signal;
    EventList Reaction;

    static void Describe(Record<SignalReaction>& record);
};

// Calls what belongs to each signal that it hears.
class SignalReceiver : public Component, public INotificationReceiver {
public:
    std::vector<SignalReaction> Reactions;

    // Null when there is none.
    EventList* FindReaction(std::string_view signal);
    void OnNotify(const Notification& notification) override;

    static void Describe(ComponentRecord<SignalReceiver>& record);
};

}
