#pragma once

#include "Base/Time/Clock.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Pipeline/Links/Catalogue.h"
#include "Framework/Pipeline/Links/PipeExit.h"
#include "Framework/Pipeline/Links/PipelineFactory.h"

// A processor says what it makes of a value, and enters the catalogue in its source file:
//     struct NegationProcessor : Processor<NegationProcessorDef, PipeExit<bool>, bool> {
//         bool Process(bool value) const { return !value; }
//     };
//     const RegisterProcessor<NegationProcessor> negation;
namespace Nimb::Framework {

struct IVeskMasterLevels;

// The last ones are there in scenes that have a player.
struct ProcessorServices {
    const IClock& Clock;
    const Data::TextRepo& TextRepo;
    const UserRecord* User = nullptr;
    const DisplayRecordValue* Display = nullptr;
    const IVeskMasterLevels* VeskMasterLevels = nullptr;
};

// The end of its pipe takes what Process returns. Process takes each of the values.
template <class OwnDef, class PipeEnd, class... Value>
struct Processor {
    using DefType = OwnDef;
    using Exit = PipeEnd;
    using Inputs = Types<Value...>;

    OwnDef Def;
    const ProcessorServices* Services = nullptr;
};

template <class T>
class Pipe : public Entrances<Pipe<T>, typename T::Inputs>, public T::Exit {
public:
    Pipe(const typename T::DefType& def, const ProcessorServices& services) : T::Exit(services.Clock) {
        _processor.Def = def;
        _processor.Services = &services;
    }
    void Take(const auto& value) { this->Push(_processor.Process(value)); }

private:
    T _processor;
};

template <class T>
using RegisterProcessor = RegisterLink<ProcessorDef, IPipe, ProcessorServices, typename T::DefType, Pipe<T>>;

class ProcessorFactory : public Object, public IProcessorFactory {
public:
    using Interfaces = Types<IProcessorFactory>;

    ProcessorFactory(const IClock& clock, const TextRepo& textRepo, Optional<const UserRecord> user,
                     Optional<const DisplayRecordValue> display, Optional<const IVeskMasterLevels> veskMasterLevels)
        : _services{clock, textRepo, user.target, display.target, veskMasterLevels.target} {}

    std::unique_ptr<IPipe> Create(const ProcessorDef* processorDef) const override;

private:
    ProcessorServices _services;
};

}
