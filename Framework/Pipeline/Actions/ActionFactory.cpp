/*
 * Builds the pipeline entrance that belongs to a def, handing it the factory's services.
 */
#include "Framework/Pipeline/Actions/Action.h"

namespace Nimb::Framework {

std::unique_ptr<IPipeEntrance<>> ActionFactory::Create(const ActionDef* actionDef) const {
    return Catalogue<ActionDef, IPipeEntrance<>, ActionServices>::Create(actionDef, _services);
}

}
