#pragma once

#include <string>

#include "Engine/Core/Vector.h"

// What the templates of blocks are written from that do something. Components and children are lists without their
// ends.
namespace Nimb::Content::UsableParts {

std::string Solid(Engine::Vector3 center, Engine::Vector3 size);
// Notices people, and keeps nobody off.
std::string Volume(Engine::Vector3 center, Engine::Vector3 size);
std::string Pivot(std::string_view name, Engine::Vector3 position, float yaw = 0);
std::string Child(std::string_view name, std::string_view components);
// An operation of a component of the block itself.
std::string Runs(std::string_view component, std::string_view operation);
std::string UsedByButton(std::string_view calls);
// While somebody stands on the collider beside it.
std::string SteppedOn(std::string_view entering, std::string_view leaving);
std::string Usable(std::string_view components, std::string_view children = {});

}
