#pragma once

#include "Base/Types/Fwd.h"

namespace Nimb::Data {

using namespace Engine;
using namespace Base;

class ClientTextKey;
class EmbeddedTextKey;
class TextArgument;
class TextRepo;
class TimeSpanFormatter;
struct FormattedTextKey;
struct ILocalization;
struct ITextProvider;

}
