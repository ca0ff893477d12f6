#pragma once

#include "Framework/Pipeline/Sources/ISource.h"

namespace Nimb::Framework {

// A source that is shared with others, or belongs to the holder.
class SourceHold {
public:
    template <class Source>
    SourceHold(Source& shared) : _source(shared) {}
    template <class Source>
    SourceHold(Owned<Source> own) : _source(own.get()), _own(std::move(own)) {}

    // Null once it is gone: the services of a scene may go before its views.
    ISource* Get() const { return _source.Get(); }

private:
    Handle<ISource> _source;
    Owned<ISource> _own;
};

}
