/*
 * Formats the pieces of JSON that block templates are made of. Solid, Volume, Pivot, Child,
 * UsedByButton and SteppedOn each give one keyed entry without outer braces, Runs gives one call
 * for the lists of the latter two, and Usable closes everything into a whole object. No commas are
 * put between entries and nothing is escaped, so callers join the lists themselves and pass text
 * that is already valid JSON.
 */
#include "Content/Art/Blocks/UsableParts.h"

#include <fmt/format.h>

namespace Nimb::Content::UsableParts {

std::string Solid(Vector3 center, Vector3 size) {
    return fmt::format(R"("BoxCollider":{{"Center":[{},{},{}],"Size":[{},{},{}]}})", center.x, center.y, center.z,
                       size.x, size.y, size.z);
}

std::string Volume(Vector3 center, Vector3 size) {
    return fmt::format(R"("BoxCollider":{{"IsTrigger":true,"Center":[{},{},{}],"Size":[{},{},{}]}})", center.x,
                       center.y, center.z, size.x, size.y, size.z);
}

std::string Pivot(std::string_view name, Vector3 position, float yaw) {
    return fmt::format(R"("{}":{{"position":[{},{},{}],"rotation":[0,{},0]}})", name, position.x, position.y,
                       position.z, yaw);
}

std::string Child(std::string_view name, std::string_view components) {
    return fmt::format(R"("{}":{{"components":{{{}}}}})", name, components);
}

// The target is a component on the block itself: Runs("Door", "Open") gives
// {"target":".:Door","operation":"Open"}. Several calls need commas between them before they go to
// UsedByButton or SteppedOn.
std::string Runs(std::string_view component, std::string_view operation) {
    return fmt::format(R"({{"target":".:{}","operation":"{}"}})", component, operation);
}

std::string UsedByButton(std::string_view calls) {
    return fmt::format(R"("PipoInteractionButtonTriggerBehaviour":{{"_onButtonTrigger":{{"calls":[{}]}}}})", calls);
}

std::string SteppedOn(std::string_view entering, std::string_view leaving) {
    return fmt::format(R"("PipoGroundTriggerBehaviour":{{"_onEnterTrigger":{{"calls":[{}]}},"_onExitTrigger":{{
"calls":[{}]}}}})",
                       entering, leaving);
}

std::string Usable(std::string_view components, std::string_view children) {
    return fmt::format(R"({{"components":{{{}}},"children":{{{}}}}})", components, children);
}

}
