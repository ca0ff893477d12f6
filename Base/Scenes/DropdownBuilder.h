#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Base/Scenes/Fwd.h"
#include "Engine/Animation/AnimatorController.h"

// What an editor of templates offers for a field. The game itself never asks, and has nothing to offer.
namespace Nimb::Base::DropdownBuilder {

using Choices = std::vector<std::string>;

inline Choices FromAnimatorParameter(const Animator&, std::optional<ParameterKind> = std::nullopt) { return {}; }
inline Choices FromAnimatorControllerParameter(const AnimatorController&, ParameterKind) { return {}; }
inline Choices FromAnimationState(const Animator&, int /*layer*/) { return {}; }
inline Choices FromTimelineTrack(const Director&) { return {}; }
inline Choices FromBuildingKeys() { return {}; }

}
