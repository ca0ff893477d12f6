#pragma once

namespace Nimb::Base {

// The parts that make up a Pipo's looks.
enum class PipoFashionPartType { Hair, Eye, Eyebrow, Mouth, Top, Bottom, Coat, AccFace, AccBreast, AccWaist };

enum class PerkPipoGrade { Citizen, Expert, Master };

}
