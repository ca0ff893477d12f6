#pragma once

// Every message and enum of the schema, declared ahead.
#include "Protocol/Declarations.h"

// The messages bear names that the game uses too, such as Block and Structure. So the layers above write
// Protocol::Block and never open this namespace.
namespace Nimb::Protocol {

using namespace ::Protocol::Protobuf;

}
