#pragma once

#include "Features/Sharing/Fwd.h"

namespace Nimb::Network {
struct IRepresentativeImageApi;
}

// How players show their villages to others: in pictures, in films, and for scores.
namespace Nimb::Game {

class RepresentativeImageRepo;
class UIRepresentativeImage;

}
