#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Travel/Fwd.h"
#include "Model/Records/Village/VillageRecords.h"

// Where the player is visiting.
namespace Nimb::Game {

struct IVisitingCellProvider {
    virtual ~IVisitingCellProvider() = default;
    virtual std::optional<GCell2> TryGet() const = 0;
    virtual void Set(std::optional<GCell2> cell) = 0;
};

class VisitingCellProvider : public Object, public IVisitingCellProvider {
public:
    using Interfaces = Types<IVisitingCellProvider>;
    explicit VisitingCellProvider(std::optional<GCell2> cell) : _cellCoord(cell) {}

    std::optional<GCell2> TryGet() const override { return _cellCoord; }
    void Set(std::optional<GCell2> cell) override { _cellCoord = cell; }

private:
    std::optional<GCell2> _cellCoord;
};

struct IVisitingVillageProvider {
    virtual ~IVisitingVillageProvider() = default;
    // Null while the player visits nobody.
    virtual const VillageSimpleRecord* Get() const = 0;
};

class VisitingVillageProvider : public Object, public IVisitingVillageProvider {
public:
    using Interfaces = Types<IVisitingVillageProvider>;

    const VillageSimpleRecord* Get() const override { return _focusedVillage ? &*_focusedVillage : nullptr; }
    void Set(const VillageSimpleRecord& village) { _focusedVillage = village; }
    void Unset() { _focusedVillage.reset(); }

private:
    std::optional<VillageSimpleRecord> _focusedVillage;
};

// Each is told what was there before and what is there now.
struct ILazyVisitingVillageEventBus {
    virtual ~ILazyVisitingVillageEventBus() = default;
    Event<std::optional<VillageGuid>, std::optional<VillageGuid>> OnVisitingVillageGuidChanged;
    Event<std::optional<Mid>, std::optional<Mid>> OnVisitingVillageOwnerChanged;
};

// Looks once in each frame, so that a village that is left and entered again at once counts as the same visit.
class LazyVisitingVillageEventInvoker : public Object, public ILazyVisitingVillageEventBus, public ITickable {
public:
    using Interfaces = Types<ILazyVisitingVillageEventBus, ITickable>;
    explicit LazyVisitingVillageEventInvoker(const IVisitingVillageProvider& visitingVillage);
    void Tick() override;

private:
    const IVisitingVillageProvider& _visitingVillage;
    std::optional<VillageGuid> _lastVisitingVillageGuid;
    std::optional<Mid> _lastVisitingVillageOwner;
};

}
