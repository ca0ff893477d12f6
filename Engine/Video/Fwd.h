/*
 * Lets headers name the video classes without including their definitions.
 */
#pragma once

#include "Engine/Objects/Fwd.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Engine {

class VideoClip;
class VideoPlayer;
class VideoReader;
class VideoRecorder;
class VideoWriter;

}
