#pragma once

#include "Server/Fwd.h"

// People who sit and talk beside the square.
namespace Nimb::Server::Meetings {

void Gather(Protocol::ProtoVillageDetail& village, int seed, const SampleVillage& drawing);

}
