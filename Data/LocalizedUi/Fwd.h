/*
 * Declares the localised interface types for headers that need only their names.
 */
#pragma once

#include "Data/Files/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Data {

class LocalizedImage;
class LocalizedSprite;
class LocalizedText;
class LocalizedTextController;
class LocalizerMetaSettings;

}
