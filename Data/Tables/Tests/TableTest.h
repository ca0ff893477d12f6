/*
 * Gives table tests a temporary data folder, a loader that reads from it, a way to parse rows
 * without a file, and the log of what happened. The folder is made before a test and removed with
 * its content afterwards, so no files carry over.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/Tests/HeardLog.h"

namespace Nimb::Data {

// Has a folder of data files and hears the log.
class TableTest : public testing::Test {
protected:
    TableTest() { std::filesystem::create_directories(folder / "Tables"); }
    ~TableTest() override { std::filesystem::remove_all(folder); }

    void WriteFile(const std::string& name, std::string_view text) {
        std::ofstream(folder / "Tables" / name, std::ios::binary) << text;
    }
    template <class Table>
    std::shared_ptr<Table> Parse(std::string_view rows) {
        return TableLoadUtils::ParseTable<Table>(rows);
    }
    std::string TakeLog() { return log.Take(); }

    // The process id keeps test programs that run at the same time apart. Path translator and
    // loader are built from this path, so it must be declared before them.
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("LumaretTables" + std::to_string(getpid()));
    PathTranslator pathTranslator{folder};
    TableLoader loader{pathTranslator};
    HeardLog log;
};

}
