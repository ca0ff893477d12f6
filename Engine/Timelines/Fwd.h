/*
 * Declares the timeline types by name, for headers that don't need their definitions.
 */
#pragma once

#include "Engine/Animation/Fwd.h"

namespace Nimb::Engine {

class Director;
class Marker;
class Notification;
class Playable;
class PlayableBehaviour;
class PlayableGraph;
class SignalAsset;
class SignalReceiver;
class Timeline;
class TimelineClip;
class TimelinePlayer;
class Track;
struct FrameInfo;

}
