/*
 * Declares the patch types by name, for headers that need no definitions.
 */
#pragma once

#include "Data/Files/Fwd.h"

namespace Nimb::Data {

class DataTarget;
class SyncException;
class Syncer;
struct IDataUrlProvider;
struct IDownloader;
struct ISyncerEventListener;

}
