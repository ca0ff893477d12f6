/*
 * Reads a whole JSON file into text and parses it as a list of rows; ReadTable merely turns a
 * table's name into its path.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>
#include <vector>

#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"

namespace Nimb::Content {

template <class Row>
std::vector<Row> ReadRows(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(stream), {}};
    // Tells of a failed opening. Reading through buffer iterators sets no end flag, so an empty
    // file passes here and is left to the parser.
    if (!stream) throw Engine::FileNotFoundException("Cannot read " + path.string());
    return Engine::Json::Read<std::vector<Row>>(text);
}

// The rows of a table of the sample world.
template <class Row>
std::vector<Row> ReadTable(const std::filesystem::path& world, const std::string& name) {
    return ReadRows<Row>(world / "PatchData/Tables" / (name + ".json"));
}

}
