/*
 * Registers the component for a blueprint's grade and describes its single field, the state
 * controller.
 */
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintGrade> registeredUIBlueprintGrade;
}

void UIBlueprintGrade::Describe(ComponentRecord<UIBlueprintGrade>& record) {
    record.Fields<&UIBlueprintGrade::_fsmController>();
}

}
