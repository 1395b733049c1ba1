# Reedwater: frogs, reeds and insects.

effect marsh kind=air loop=26 loudness=-38
  noise volume=0>0.6@5>0.45@10>0.6@14>0@20 band=400 sharp=0.5 pan=-25                           # low wind over water
  noise volume=0>0.55@6>0.6@12>0@20 band=540 sharp=0.5 pan=20 at=13
  noise volume=0>0.6@2>0.3@4>0.8@6>0.2@9>0.5@11>0@15 band=2300 sharp=0.6 gain=-16 pan=35          # reeds on both sides
  noise volume=0>0.7@3>0.2@5>0.6@8>0.3@10>0@14 band=2800 sharp=0.6 gain=-17 pan=-40 at=13
  tone  times=7 wave=saw pitch=74>86@0.12>70@0.28 volume=0>1@0.03>0.7@0.12>0@0.15>0.9@0.18>0@0.3 band=620>880@0.3 sharp=4 gain=-4 pan=-35        # a big frog, twice each time
  tone  times=9 wave=saw pitch=118>132@0.1 volume=0>1@0.02>0@0.13 band=1250 sharp=4 gain=-3 pan=45           # smaller frogs
  tone  times=16 pitch=190>520@0.07 volume=0>1@0.01>0@0.09 gain=-17 pan=10                       # bubbles
  tone  times=10 pitch=330>760@0.05 volume=0>1@0.008>0@0.06 gain=-18 pan=20
  tone  times=3 wave=saw pitch=587>659@0.8>610@1.6>680@2.2 vibrato=9 depth=0.02 volume=0>0.5@0.5>0.9@1.2>0@2.2 band=2600 sharp=1.5 gain=-22 pan=-60      # gnats
