#pragma once

#include "Base/Types/Fwd.h"

namespace Nimb::Data {

using namespace Engine;
using namespace Base;

class ClientTextKey;
class EmbeddedTextKey;
class FormattedTextKey;
class TextArgument;
class TextRepo;
class TimeSpanFormatter;
struct ILocalization;
struct ITextProvider;

}
