#include "Engine/Sound/SoundEvent.h"

#include "Engine/Records/Record.h"

namespace Nimb::Engine {

void SoundLayer::Describe(Record<SoundLayer>& record) {
    record.Field("file", &SoundLayer::File);
    record.Field("time", &SoundLayer::Time);
}

void SoundEvent::Describe(Record<SoundEvent>& record) {
    record.Field("path", &SoundEvent::Path);
    record.Field("id", &SoundEvent::Id);
    record.Field("oneShot", &SoundEvent::IsOneShot);
    record.Field("is3D", &SoundEvent::Is3D);
    record.Field("minimumDistance", &SoundEvent::MinimumDistance);
    record.Field("maximumDistance", &SoundEvent::MaximumDistance);
    record.Field("bus", &SoundEvent::Bus);
    record.Field("volume", &SoundEvent::Volume);
    record.Field("fadeOut", &SoundEvent::FadeOut);
    record.Field("layers", &SoundEvent::Layers);
}

void SoundBank::Describe(Record<SoundBank>& record) {
    record.Field("buses", &SoundBank::Buses);
    record.Field("events", &SoundBank::Events);
}

}
