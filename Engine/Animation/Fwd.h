/*
 * Names the animation classes in advance, so that headers can refer to them without their
 * definitions.
 */
#pragma once

#include "Engine/Objects/Fwd.h"

namespace Nimb::Engine {

class AnimationClip;
class Animator;
class AnimatorController;
class AnimatorName;
class AnimatorPlayer;
class LayerPlayer;
class LegacyAnimation;
class Pose;
class StateBehaviour;
struct AnimatorParameter;
struct ClipEvent;

template <class T>
class RunningList;

}
