/*
 * Declares the pipeline types by name alone, so that headers can refer to them without including
 * their definitions.
 */
#pragma once

#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/System/Fwd.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Framework {

using namespace Model;

class PipelineDefBehaviour;
class PipelineDefComponent;
class PipelineDefGroupComponent;
class PipelineSystemBuilder;
class PlugConnectBehaviour;
struct ActionDef;
struct IActionFactory;
struct IGlobalSource;
struct IPipe;
struct IPipelineFactory;
struct IPipelineSystemFactory;
struct IProcessorFactory;
struct ISource;
struct PipelineDef;
struct PlugDef;
struct ProcessorDef;
/* The default argument may be given in one declaration only, and lets IPipeEntrance<> stand for an
   entrance of any value type. */
template <class T = void>
struct IPipeEntrance;

}
