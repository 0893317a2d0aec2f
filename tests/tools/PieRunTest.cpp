/*
 * Cooks the whole fruit pie by a script and checks that its telemetry steps come as 1 to 29, in
 * order and without gaps.
 */
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <numeric>

TEST(PieRun, ItsStepsAreReportedInTheOrderOfTheirNumbers) {
    const TemporaryFolder data;
    const ProgramResult run =
        RunProgram("tavrin", "--headless --quiet --undrawn --events --size 320x240 --step 1/15 --seed 1 --data " +
                                 data / "player" + " --script tests/scripts/cook-SweetFruitPie.txt 2>&1");
    ASSERT_EQ(run.exitCode, 0) << run.output;

    // Icings and toppings are reported one by one, under one number.
    const std::string mark = "event  FP_Step";
    std::vector<int> numbers;
    for (size_t at = run.output.find(mark); at != std::string::npos; at = run.output.find(mark, at + 1)) {
        const int number = std::stoi(run.output.substr(at + mark.size(), 2));
        // Steps 24 to 27 may repeat, but only directly after themselves: 24, 24, 25 becomes 24,
        // 25. A 24 after a 25, or a second 5, stays in the list and fails the comparison.
        const bool isOfAList = number >= 24 && number <= 27;
        if (!isOfAList || numbers.empty() || numbers.back() != number) numbers.push_back(number);
    }
    std::vector<int> expected(29);
    std::iota(expected.begin(), expected.end(), 1);
    EXPECT_EQ(numbers, expected) << run.output;
}
