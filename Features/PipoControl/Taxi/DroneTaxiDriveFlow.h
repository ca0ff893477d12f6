/*
 * Offers the ride as one entry point, StartAsync, over private steps that work on shared
 * references. The class owns only its OneFlow; whatever else it holds is borrowed and must outlive
 * the ride. World places come in, and ToCell turns them into village cells for the planner.
 */
#pragma once

#include "Base/Geometry/XZ.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/PipoControl/Taxi/DroneTaxiRoutePlanner.h"

namespace Nimb::Game {

// Carries the player through the air to another place of the village.
class DroneTaxiDriveFlow : public Object {
public:
    DroneTaxiDriveFlow(Container& container, const DroneTaxiDriveSettings& settings,
                       const DroneTaxiRoutePlanner& planner, const DroneTaxiFare& fare,
                       const PipoControlModeInputModel& inputs, const PipoCharacterProvider& character,
                       const ICoordTranslator& coordTranslator, PanelStack& panelStack, CameraSystem& cameraSystem,
                       InterruptionLock& interruptionLock, IAlert& alert)
        : _container(container),
          _settings(settings),
          _planner(planner),
          _fare(fare),
          _inputs(inputs),
          _character(character),
          _coords(coordTranslator),
          _panelStack(panelStack),
          _cameraSystem(cameraSystem),
          _interruptionLock(interruptionLock),
          _alert(alert) {}

    // To a place of the world. Nothing happens while he is on his way already.
    Task<> StartAsync(XZ goal, bool isFree);

private:
    class ScreenCover;

    Task<> RideAsync(XZ goal, bool isFree);
    // The cover comes in closed, opens for the flight and is closed again on return, which
    // RideAsync counts on. The route is a copy, so it stays valid across the waits.
    Task<> OpenPanelAndPlayLongTakeAsync(ScreenCover& cover, DroneTaxiRoute route);
    // Below the panel that tells how far it has come.
    DroneTaxiDriveLongTake& MakeLongTake(const SceneObject& original, UIDroneTaxiDriveProgressPanel& progress) const;
    // Takes a world place, not a cell, and keeps the way he faces.
    void Teleport(Vector3 place);
    // In whole metres from the least corner of the village.
    CMeter2 ToCell(const XZ& place) const;

    Container& _container;
    const DroneTaxiDriveSettings& _settings;
    const DroneTaxiRoutePlanner& _planner;
    const DroneTaxiFare& _fare;
    const PipoControlModeInputModel& _inputs;
    const PipoCharacterProvider& _character;
    const ICoordTranslator& _coords;
    PanelStack& _panelStack;
    CameraSystem& _cameraSystem;
    InterruptionLock& _interruptionLock;
    IAlert& _alert;
    OneFlow _flow;
};

}
