/*
 * Makes signals readable by their kind and leads them to their reactions. A marker carries an
 * asset, but only the asset's name counts: OnNotify takes it from the notification, and
 * FindReaction compares it with the names in Reactions.
 */
#include "Engine/Timelines/Signals.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Engine {

namespace {

const RegisterKind<SignalAsset, SignalAsset> registeredSignalAsset;
const RegisterKind<Marker, SignalMarker> registeredSignalMarker;
const RegisterComponent<SignalReceiver> registeredSignalReceiver;

}

void SignalAsset::Describe(Record<SignalAsset>& record) { record.Field("name", &SignalAsset::Name); }

void SignalMarker::Describe(Record<SignalMarker>& record) {
    record.Extends<Notification>();
    record.Field("signal", &SignalMarker::Signal);
}

void SignalReaction::Describe(Record<SignalReaction>& record) {
    using Self = SignalReaction;
    record.Field("signal", &Self::Signal);
    record.Field("reaction", &Self::Reaction);
}

void SignalReceiver::Describe(ComponentRecord<SignalReceiver>& record) { record.Fields<&SignalReceiver::Reactions>(); }

EventList* SignalReceiver::FindReaction(std::string_view signal) {
    // The first of several entries with the same name wins. The result points into Reactions, so
    // it may dangle once that vector changes.
    const auto found = std::ranges::find(Reactions, signal, &SignalReaction::Signal);
    return found == Reactions.end() ? nullptr : &found->Reaction;
}

void SignalReceiver::OnNotify(const Notification& notification) {
    const auto* marker = dynamic_cast<const SignalMarker*>(&notification);
    // Other notifications, and markers without a signal, are passed over.
    if (!marker || !marker->Signal) return;
    // A reaction may destroy the receiver.
    const LifeHold hold(*this);
    if (const EventList* reaction = FindReaction(marker->Signal->Name)) reaction->Invoke();
}

}
