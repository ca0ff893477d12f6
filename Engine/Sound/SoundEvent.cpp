/*
 * Ties the members of layers, events and banks to the keys they have in a record. A bank lists
 * events and these list layers, so the three nest.
 */
#include "Engine/Sound/SoundEvent.h"

#include "Engine/Records/Record.h"

namespace Nimb::Engine {

void SoundLayer::Describe(Record<SoundLayer>& record) {
    using Self = SoundLayer;
    record.Field("file", &Self::File);
    record.Field("time", &Self::Time);
}

void SoundEvent::Describe(Record<SoundEvent>& record) {
    using Self = SoundEvent;
    record.Field("path", &Self::Path);
    record.Field("id", &Self::Id);
    record.Field("oneShot", &Self::IsOneShot);
    record.Field("is3D", &Self::Is3D);
    record.Field("minimumDistance", &Self::MinimumDistance);
    record.Field("maximumDistance", &Self::MaximumDistance);
    record.Field("bus", &Self::Bus);
    record.Field("volume", &Self::Volume);
    record.Field("fadeOut", &Self::FadeOut);
    record.Field("layers", &Self::Layers);
}

void SoundBank::Describe(Record<SoundBank>& record) {
    using Self = SoundBank;
    // The keys are those of the bank texts, so members can be renamed freely, but the keys cannot.
    record.Field("buses", &Self::Buses);
    record.Field("events", &Self::Events);
}

}
