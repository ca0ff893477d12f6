#pragma once

#include "Features/Production/Fwd.h"

// The panel of each building, whose opener finds out which one that is.
namespace Nimb::Game {

struct IAttractionPanel;
struct IAttractionPanelOpener;

}
