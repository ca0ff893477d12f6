/*
 * Registers the editor's signs by name and number when static objects are constructed, so that no
 * function has to be called for it.
 */
#include "Engine/DefaultScreens/IconCatalog.h"

namespace Nimb::Game {

namespace {

const Engine::RegisterSign editorSigns[] = {
    {"Glyph_EditorArea", 0xF001},   {"Glyph_EditorAxes", 0xF041},  {"Glyph_EditorReset", 0xF450},
    {"Glyph_EditorRules", 0xF478},  {"Glyph_EditorShape", 0xF655}, {"Glyph_EditorSize", 0xF04C},
    {"Glyph_EditorSteps", 0xF464},  {"Glyph_EditorTest", 0xF40A},  {"Glyph_EditorValues", 0xF62E},
    {"Glyph_EditorPlaced", 0xF279}, {"Glyph_EditorScores", 0xF199}};

}

}
