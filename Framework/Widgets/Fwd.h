#pragma once

#include "Data/LocalizedUi/Fwd.h"
#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/Pipeline/Fwd.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {}
