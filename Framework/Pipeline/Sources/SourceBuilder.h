#pragma once

#include "Engine/Injection/Container.h"
#include "Framework/Pipeline/Sources/CompositeSource.h"

namespace Nimb::Framework {

// Makes the source for what a view is about, such as a building or another player.
template <class Option>
struct ISourceFactory {
    virtual ~ISourceFactory() = default;
    virtual Owned<ISource> Create(const Option& option) = 0;
};

// The source asks for the option in its constructor.
template <class Option, class Source>
class SourceFactory : public ISourceFactory<Option> {
public:
    using Interfaces = Types<ISourceFactory<Option>>;

    explicit SourceFactory(Container& container) : _container(container) {}
    Owned<ISource> Create(const Option& option) override { return _container.Instantiate<Source>(option); }

private:
    Container& _container;
};

template <class Option, class Source>
void BindSource(Container& container) {
    container.BindInterfacesSingle<SourceFactory<Option, Source>>().WithArguments(std::ref(container));
}

enum class GlobalValues { LeftOut, Included };

struct ISourceBuilder {
    // The sources of a view: mostly the global one first, then one for each option.
    class Builder {
    public:
        Builder(Container& container, IGlobalSource* globalSource)
            : _container(container), _source(MakeOwned<CompositeSource>()) {
            if (globalSource) _source->Add(*globalSource);
        }

        // Throws a KeyNotFoundException when no source is bound to the option.
        template <class Option>
        Builder& Add(const Option& option) {
            _source->Add(_container.Resolve<ISourceFactory<Option>>().Create(option));
            return *this;
        }
        // Ends the building.
        Owned<CompositeSource> AsSource() { return std::move(_source); }

    private:
        Container& _container;
        Owned<CompositeSource> _source;
    };

    virtual ~ISourceBuilder() = default;
    virtual Builder Build(GlobalValues globalValues) = 0;
};

class SourceBuilder : public ISourceBuilder {
public:
    using Interfaces = Types<ISourceBuilder>;

    SourceBuilder(Container& container, IGlobalSource& globalSource)
        : _container(container), _globalSource(globalSource) {}

    Builder Build(GlobalValues globalValues) override {
        return {_container, globalValues == GlobalValues::Included ? &_globalSource : nullptr};
    }

private:
    Container& _container;
    IGlobalSource& _globalSource;
};

}
