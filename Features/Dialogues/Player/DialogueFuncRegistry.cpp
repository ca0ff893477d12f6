/*
 * Collects the parts that features add to a dialogue, in a list made on first use, so static
 * objects can register in whatever order they are constructed.
 */
#include "Features/Dialogues/Player/DialogueFuncRegistry.h"

namespace Nimb::Game {

namespace {

std::vector<RegisterDialoguePart::Install>& RegisteredParts() {
    static std::vector<RegisterDialoguePart::Install> parts;
    return parts;
}

}

RegisterDialoguePart::RegisterDialoguePart(Install install) { RegisteredParts().push_back(install); }
const std::vector<RegisterDialoguePart::Install>& RegisterDialoguePart::All() { return RegisteredParts(); }

}
