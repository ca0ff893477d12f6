#pragma once

#include "Engine/Core/TypeName.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Kinds.h"
#include "Engine/Timelines/Fwd.h"

namespace Nimb::Engine {

// A place on a timeline. Its name is that of the object.
class Marker : public Asset {
public:
    using WithKinds = Marker;
    using Asset::Asset;

    double Time = 0;

    static void Describe(Record<Marker>& record);
};

enum class NotificationRepeat { InEachLoop, Once };

// A marker that tells of itself when playback reaches it.
class Notification : public Marker {
public:
    using Marker::Marker;

    virtual std::string Id() const { return TypeName(typeid(*this)); }
    virtual NotificationRepeat Repeats() const { return NotificationRepeat::InEachLoop; }

    static void Describe(Record<Notification>& record) { record.Extends<Marker>(); }
};

// A component that hears the notifications of the tracks that its object is bound to. Those of the timeline's own
// markers go to the director's object. It may do with the director what it likes.
struct INotificationReceiver {
    virtual ~INotificationReceiver() = default;
    virtual void OnNotify(const Notification& notification) = 0;
};

}
