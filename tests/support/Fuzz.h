#pragma once
// Feeds a reader of outside text with damaged copies of good examples: it may refuse them, but not crash or hang.
// Every run makes the same texts. For a longer one set FUZZ_ROUNDS; what is found becomes a row of a test.

#include <functional>
#include <string>

// corpus: a folder of tests/data/corpus.
void Fuzz(const std::string& corpus, const std::function<void(const std::string& text)>& read);
