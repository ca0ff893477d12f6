/*
 * Declares the day and night types by name, so that headers can use references and pointers to
 * them without including their definitions.
 */
#pragma once

#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

class DayNightCurveProvider;
class DayNightModelCustomLightApplier;
class DayNightModelMaterialApplier;
class DayNightModelProviderBase;
class DayNightModelProviderStack;
class DayNightOverrideIgnoreFlag;
class DayNightOverrideProperties;
class DayNightPhaseProvider;
class DayNightSystem;
class DayNightTimeProvider;
class GlobalDayNightTime;
struct DayNightModel;
struct IDayNightModelApplier;
struct IDayNightTime;

}
