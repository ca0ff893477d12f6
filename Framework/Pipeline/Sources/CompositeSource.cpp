/*
 * Passes each connection to the first source, in the order of Add, that accepts the plug, and
 * remembers in _sourceMap which one it was. Disconnect uses that entry to reach the same source
 * again, so an entrance can have only one connection at a time.
 */
#include "Framework/Pipeline/Sources/CompositeSource.h"

#include "Engine/Core/TypeName.h"

namespace Nimb::Framework {

bool CompositeSource::TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    if (_sourceMap.contains(&entrance)) throw ArgumentException("The entrance is connected already.");
    for (const SourceHold& hold : _sources) {
        ISource* source = hold.Get();
        if (source && source->TryConnect(plugDef, entrance)) {
            _sourceMap[&entrance] = source;
            return true;
        }
    }
    return false;
}

void CompositeSource::Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    if (TryConnect(plugDef, entrance)) return;
    throw InvalidOperationException("Pipe를 연결할 수 없습니다: " + TypeName(typeid(plugDef)));
}

void CompositeSource::Disconnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) {
    // Taken out first, so the entrance counts as unconnected even if the source throws.
    const auto connected = _sourceMap.extract(&entrance);
    if (!connected) {
        throw InvalidOperationException("Pipe 연결을 해제하는데 실패했습니다: " + TypeName(typeid(plugDef)));
    }
    if (ISource* source = connected.mapped().Get()) {
        source->Disconnect(plugDef, entrance);
    } else {
        // No source is left to tell the entrance, so it is told here.
        entrance.OnDisconnect();
    }
}

}
